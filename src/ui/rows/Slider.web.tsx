import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {SliderComponent} from './Slider.types';
import {BRAND_YELLOW, SLIDER_TRACK_COLOR, styles, TEXT_PRIMARY} from './settingRowsStyles';

const THUMB_SIZE = 20;
// Reaches beyond the drawing, so that a thumb finds it.
const INPUT_STYLE = {
  position: 'absolute',
  inset: '-4px 0',
  width: '100%',
  height: 44,
  margin: 0,
  opacity: 0,
} as const;

// The browser's own slider brings keys, focus and a name. It lies unseen over a drawing, because
// its parts can't be coloured one by one in every browser.
export const Slider: SliderComponent = props => {
  const input = useRef<HTMLInputElement>(null);
  const [position, setPosition] = useState(props.value);
  const [isFocused, setIsFocused] = useState(false);
  const release = useEffectEvent(props.onRelease);

  useEffect(() => setPosition(props.value), [props.value]);

  // React's onChange comes at every movement; only the element's own event tells the release.
  useEffect(() => {
    const element = input.current!;
    const handleChange = () => release(element.valueAsNumber);
    element.addEventListener('change', handleChange);
    return () => element.removeEventListener('change', handleChange);
  }, []);

  const fraction = (position - props.minimum) / (props.maximum - props.minimum || 1);
  const percent = `${Math.min(Math.max(fraction, 0), 1) * 100}%` as const;

  return (
    <View style={[styles.slider, look.slider, props.isDisabled && look.disabled]}>
      <View style={look.track}>
        <View style={[look.filled, {width: percent}]} />
        <View style={[look.thumb, {left: percent}, isFocused && look.focused]} />
      </View>
      <input
        ref={input}
        type="range"
        aria-label={props.label}
        aria-valuetext={props.valueText}
        min={props.minimum}
        max={props.maximum}
        step={props.step}
        disabled={props.isDisabled}
        value={position}
        onChange={event => {
          setPosition(event.target.valueAsNumber);
          props.onSlide(event.target.valueAsNumber);
        }}
        onFocus={event => setIsFocused(event.target.matches(':focus-visible'))}
        onBlur={() => setIsFocused(false)}
        style={INPUT_STYLE}
      />
    </View>
  );
};

const look = StyleSheet.create({
  slider: {justifyContent: 'center', paddingHorizontal: THUMB_SIZE / 2},
  disabled: {opacity: 0.4},
  track: {height: 4, borderRadius: 2, backgroundColor: SLIDER_TRACK_COLOR},
  filled: {height: 4, borderRadius: 2, backgroundColor: BRAND_YELLOW},
  thumb: {
    position: 'absolute',
    top: 2 - THUMB_SIZE / 2,
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    marginLeft: -THUMB_SIZE / 2,
    borderRadius: THUMB_SIZE / 2,
    backgroundColor: TEXT_PRIMARY,
  },
  focused: {outlineWidth: 3, outlineStyle: 'solid', outlineColor: BRAND_YELLOW, outlineOffset: 2},
});
