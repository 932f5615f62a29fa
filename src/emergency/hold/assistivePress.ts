import type {AssistivePress} from './assistivePress.types';

export const assistivePress: AssistivePress = onPress => ({
  // Without these, Android's keyboards find nothing to press.
  focusable: true,
  onClick: onPress,
  accessibilityActions: [{name: 'activate'}],
  onAccessibilityAction: ({nativeEvent}) => {
    if (nativeEvent.actionName === 'activate') onPress();
  },
});
