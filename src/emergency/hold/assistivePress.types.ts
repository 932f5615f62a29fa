import type {ViewProps} from 'react-native';

/**
 * What a view needs to hear a press that comes without a finger on it: from a screen reader, a
 * switch, a voice command or the keyboard. Touches don't cause it.
 */
export type AssistivePress = (onPress: () => void) => ViewProps;
