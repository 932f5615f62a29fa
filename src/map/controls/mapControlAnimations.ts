import {Platform} from 'react-native';
import {
  Easing,
  FadeInLeft,
  FadeInRight,
  LinearTransition,
  ZoomIn,
  ZoomOut,
} from 'react-native-reanimated';

/** The one spring of all motion on the map's controls. */
export const FLOOR_SPRING = {damping: 16, stiffness: 230, mass: 0.75};

const ENTER_DELAY = 200;
const ENTER_STAGGER = 60;
const ENTER_DISTANCE = 16;
// Browsers can't run the spring on a layout change: this curve overshoots and settles like it.
const SPRING_CURVE = Easing.bezier(0.3, 1.3, 0.6, 1);

type Springy<T> = {springify(): {damping(value: number): T}};

function sprung<
  T extends Springy<T> & {
    stiffness(value: number): T;
    mass(value: number): T;
    easing(curve: typeof SPRING_CURVE): T;
  },
>(animation: T): T {
  return animation
    .springify()
    .damping(FLOOR_SPRING.damping)
    .stiffness(FLOOR_SPRING.stiffness)
    .mass(FLOOR_SPRING.mass)
    .easing(SPRING_CURVE);
}

/** Controls come in from the left, one after the other. */
export const controlEnterAnimation = (index: number) =>
  entering(new FadeInLeft(), index, -ENTER_DISTANCE);

/** Floors come in from the right. */
export const floorEnterAnimation = (index: number) =>
  entering(new FadeInRight(), index, ENTER_DISTANCE);

function entering(animation: FadeInLeft | FadeInRight, index: number, translateX: number) {
  const delayed = sprung(animation).delay(ENTER_DELAY + ENTER_STAGGER * index);
  // With a distance of our own, the library takes elements out of a browser's layout when they have
  // arrived. There they come from a little farther away.
  if (Platform.OS === 'web') return delayed;
  return delayed.withInitialValues({opacity: 0, transform: [{translateX}]});
}

export const RECENTER_BUTTON_ENTER = sprung(new ZoomIn());
export const RECENTER_BUTTON_EXIT = sprung(new ZoomOut());
export const CONTROL_COLUMN_LAYOUT = sprung(new LinearTransition());
