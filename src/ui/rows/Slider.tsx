import NativeSlider from '@react-native-community/slider';
import type {SliderComponent} from './Slider.types';
import {BRAND_YELLOW, SLIDER_TRACK_COLOR, styles, TEXT_PRIMARY} from './settingRowsStyles';

export const Slider: SliderComponent = props => (
  <NativeSlider
    accessibilityLabel={props.label}
    accessibilityValue={{text: props.valueText}}
    value={props.value}
    minimumValue={props.minimum}
    maximumValue={props.maximum}
    step={props.step}
    disabled={props.isDisabled}
    onValueChange={props.onSlide}
    onSlidingComplete={props.onRelease}
    minimumTrackTintColor={BRAND_YELLOW}
    maximumTrackTintColor={SLIDER_TRACK_COLOR}
    thumbTintColor={TEXT_PRIMARY}
    style={styles.slider}
  />
);
