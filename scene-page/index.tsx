import {AppRegistry} from 'react-native';
import {loadFonts} from '../src/ui/fonts';
import {ScenePage} from './ScenePage';

loadFonts();
AppRegistry.registerComponent('Scene', () => ScenePage);
AppRegistry.runApplication('Scene', {rootTag: document.getElementById('root')});
