import {AppRegistry, Platform} from 'react-native';
import {App} from './App';

export const APP_REGISTRATION = {name: 'BrookvaneMobile', displayName: 'Brookvane'};

AppRegistry.registerComponent(APP_REGISTRATION.name, () => App);

if (Platform.OS === 'web') {
  AppRegistry.runApplication(APP_REGISTRATION.name, {
    rootTag: document.getElementById('root'),
  });
}
