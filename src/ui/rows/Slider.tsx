import NativeSlider from '@react-native-community/slider';
import {useRef} from 'react';
import type {SliderComponent} from './Slider.types';
import {BRAND_YELLOW, SLIDER_TRACK_COLOR, styles, TEXT_PRIMARY} from './settingRowsStyles';

export const Slider: SliderComponent = props => {
  const isHeld = useRef(false);
  return (
    <NativeSlider
      accessibilityLabel={props.label}
      accessibilityValue={{text: props.valueText}}
      value={props.value}
      minimumValue={props.minimum}
      maximumValue={props.maximum}
      step={props.step}
      disabled={props.isDisabled}
      onSlidingStart={() => {
        isHeld.current = true;
      }}
      onValueChange={value => {
        props.onSlide(value);
        // Screen readers and keys move it without a finger that could lift.
        if (!isHeld.current) props.onRelease(value);
      }}
      onSlidingComplete={value => {
        isHeld.current = false;
        props.onRelease(value);
      }}
      minimumTrackTintColor={BRAND_YELLOW}
      maximumTrackTintColor={SLIDER_TRACK_COLOR}
      thumbTintColor={TEXT_PRIMARY}
      style={styles.slider}
    />
  );
};
