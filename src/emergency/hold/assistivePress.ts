import type {AssistivePress} from './assistivePress.types';

export const assistivePress: AssistivePress = onPress => ({
  accessibilityActions: [{name: 'activate'}],
  onAccessibilityAction: ({nativeEvent}) => {
    if (nativeEvent.actionName === 'activate') onPress();
  },
});
