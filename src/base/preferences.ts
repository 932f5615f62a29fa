import {haptics} from '../platform/system/haptics';
import {usePhoneReducesMotion} from '../platform/system/reducedMotion';
import {storage} from './stores';

export type MotionPreference = 'system' | 'reduce' | 'full';

const MOTION_PREFERENCE_KEY = 'settings.motionPreference';
const IS_HAPTICS_ENABLED_KEY = 'settings.isHapticsEnabled';

export function useMotionPreference() {
  const [saved, setMotionPreference] = storage.useString(MOTION_PREFERENCE_KEY);
  return {
    motionPreference: (saved ?? 'system') as MotionPreference,
    setMotionPreference: setMotionPreference as (preference: MotionPreference) => void,
  };
}

/** The user's own choice, or the phone's where the user made none. */
export function useShouldReduceMotion(): boolean {
  const {motionPreference} = useMotionPreference();
  const isReducedByPhone = usePhoneReducesMotion();
  if (motionPreference === 'reduce') return true;
  if (motionPreference === 'full') return false;
  return isReducedByPhone;
}

export function useHapticsPreference() {
  const [saved, setIsHapticsEnabled] = storage.useBoolean(IS_HAPTICS_ENABLED_KEY);
  return {
    isHapticsEnabled: saved ?? true,
    setIsHapticsEnabled: setIsHapticsEnabled as (isEnabled: boolean) => void,
  };
}

export const readIsHapticsEnabled = () => storage.getBoolean(IS_HAPTICS_ENABLED_KEY) ?? true;

/** Answers a press; called first in every press handler. */
export function tapFeedback() {
  if (readIsHapticsEnabled()) haptics.selection();
}

/** Says that something serious has begun. */
export function strongFeedback() {
  if (readIsHapticsEnabled()) haptics.warning();
}
