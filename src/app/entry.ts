// First, for what it sets up: how a browser fetches the parts of the app that load later.
import 'expo';
import {AppRegistry, Platform} from 'react-native';
import {keepSending} from '../emergency/alerts/keepSending';
import {updateStoredEmergency} from '../emergency/olderLayouts';
import {loadFonts} from '../ui/fonts';
import {App} from './App';
import './simulatedWorld';
import './spaceBar';

/** The name under which Android looks for the app's root. */
const APP_NAME = 'BrookvaneMobile';

loadFonts();
updateStoredEmergency();
keepSending();
AppRegistry.registerComponent(APP_NAME, () => App);

if (Platform.OS === 'web') {
  AppRegistry.runApplication(APP_NAME, {rootTag: document.getElementById('root')});
}
