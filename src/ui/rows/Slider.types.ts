import type {ReactElement} from 'react';

export type SliderProps = {
  label: string;
  /** What a screen reader says for the value, with its unit. */
  valueText: string;
  value: number;
  minimum: number;
  maximum: number;
  step: number;
  isDisabled: boolean;
  /** At every movement. */
  onSlide: (value: number) => void;
  /** With each value that stays: when the finger lifts, or at every step of keys and screen readers. */
  onRelease: (value: number) => void;
};

export type SliderComponent = (props: SliderProps) => ReactElement;
