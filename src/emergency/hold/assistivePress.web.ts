import type {MouseEvent} from 'react';
import type {ViewProps} from 'react-native';
import type {AssistivePress} from './assistivePress.types';

// Browsers count the taps or mouse presses of a click; one that has none came another way.
export const assistivePress: AssistivePress = onPress =>
  ({
    onClick: (event: MouseEvent) => {
      if (event.detail === 0) onPress();
    },
    // A finger that rests asks for a menu, and that would end the touch.
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
  }) as ViewProps;
