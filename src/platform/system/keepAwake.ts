/** Keeps the display on for as long as the component that calls it is shown. */
export {useKeepAwake} from 'expo-keep-awake';
