import {type ReactNode, useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

const STEADY_MILLISECONDS = 600;

/**
 * Buttons that take no touch in their first moment. The second tap of a shaking thumb would
 * otherwise press whatever has just come up under it, such as "I'm safe".
 */
export function SteadyButtons({
  style,
  children,
}: {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) {
  const [isSteady, setIsSteady] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsSteady(true), STEADY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, []);

  return <View style={[style, {pointerEvents: isSteady ? 'auto' : 'none'}]}>{children}</View>;
}
