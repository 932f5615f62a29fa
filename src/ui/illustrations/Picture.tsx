import type {ReactNode} from 'react';
import Svg from 'react-native-svg';

export type IllustrationProps = {
  /** In points; the width follows. */
  height: number;
  accentColor: string;
};

type Props = {viewWidth: number; viewHeight: number; height: number; children: ReactNode};

/** The frame of every illustration. The text beside it says what it shows, so readers skip it. */
export function Picture({viewWidth, viewHeight, height, children}: Props) {
  return (
    <Svg
      width={(height * viewWidth) / viewHeight}
      height={height}
      viewBox={`0 0 ${viewWidth} ${viewHeight}`}
      // Where room is short it gets smaller; phones would cut it off.
      style={{flexShrink: 1}}
      aria-hidden
    >
      {children}
    </Svg>
  );
}
