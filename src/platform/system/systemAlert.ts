import {Alert} from 'react-native';
import type {ShowSystemAlert} from './systemAlert.types';

export const showSystemAlert: ShowSystemAlert = alert =>
  Alert.alert(alert.title, alert.message, [
    {text: alert.cancelText, style: 'cancel'},
    {text: alert.confirmText, onPress: alert.onConfirm},
  ]);
