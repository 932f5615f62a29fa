/** Whether the phone itself asks for less motion. */
export {useReducedMotion as usePhoneReducesMotion} from 'react-native-reanimated';
