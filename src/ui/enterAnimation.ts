import {Easing, FadeInDown} from 'react-native-reanimated';

const STAGGER_MILLISECONDS = 60;

/**
 * Brings the blocks of a screen in one after the other, each rising into place. `index` counts
 * the blocks from the top. With motion reduced the library shows all of them at once.
 */
export const enterAnimation = (index: number) =>
  FadeInDown.delay(index * STAGGER_MILLISECONDS)
    .springify()
    .damping(16)
    .stiffness(230)
    .mass(0.75)
    // Browsers can't run the spring: this curve overshoots and settles like it.
    .easing(Easing.bezier(0.3, 1.3, 0.6, 1));
