import {Navigation, X} from 'lucide-react-native';
import {type ReactNode, useEffect, useState} from 'react';
import {StyleSheet, Text, useWindowDimensions, View} from 'react-native';
import Animated, {
  FadeIn,
  Keyframe,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import type {RouteStatus} from '../../../building/routes/routeState';
import {
  BRAND_YELLOW,
  DARK_CARD,
  SURFACE,
  TEXT_PRIMARY,
  TEXT_SECONDARY,
  WHITE,
} from '../../../ui/colorTokens';
import {EMERGENCY_COLOR, ON_EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import {PillButton} from '../../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_SECONDARY} from '../../../ui/typography';
import {ENTRANCE_START_SCALE, useEntrance} from '../banner/useEntrance';
import {CONTROL_COLUMN_LAYOUT, FLOOR_SPRING} from '../mapControlAnimations';
import {
  ROUTE_BUTTON_BOTTOM_GAP,
  ROUTE_BUTTON_HEIGHT,
  ROUTE_ROW_CLEARANCE,
} from '../mapControlLayout';
import {FittedText} from './FittedText';
import {type RouteButtonState, routeButtonState, routeLengthText} from './routeButtonState';

const ROUTE_BUTTON_SPRING = FLOOR_SPRING;
const POP_OUT_FADE_DURATION = 150;
const LABEL_FADE_DURATION = 140;
const SETTLING_DURATION = 400;
const SIDE = 15;
const GAP = 9;
const ICON_SIZE = 20;
/** From the screen's right edge to the pieces left of the side button. */
const BESIDE_SIDE_BUTTON = SIDE + ROUTE_BUTTON_HEIGHT + GAP;

const popOut = new Keyframe({
  0: {opacity: 1, transform: [{scale: 1}]},
  100: {opacity: 0, transform: [{scale: ENTRANCE_START_SCALE}]},
}).duration(POP_OUT_FADE_DURATION);

type RouteButtonProps = {
  status: RouteStatus;
  lengthMetres?: number;
  disabledLabel?: string;
  hasAlternative?: boolean;
  isEmergency?: boolean;
  onPreview: () => void;
  onStart: () => void;
  onReroute: () => void;
  onEnd: () => void;
  onCancel: () => void;
  onClose: () => void;
  onChangeRoute?: () => void;
};

/** The row at the bottom of the map that starts, changes and ends a route. */
export function RouteButton({
  status,
  lengthMetres,
  disabledLabel,
  hasAlternative = false,
  isEmergency = false,
  onPreview,
  onStart,
  onReroute,
  onEnd,
  onCancel,
  onClose,
  onChangeRoute,
}: RouteButtonProps) {
  const {width} = useWindowDimensions();
  const bottom = useSafeAreaInsets().bottom + ROUTE_BUTTON_BOTTOM_GAP;
  const state = routeButtonState({
    status,
    isEmergencyRoute: isEmergency,
    hasAlternative,
    disabledLabel,
  });
  const {isChangeRouteShown, sideButton} = state;
  const changeRouteWidth = (width - SIDE - BESIDE_SIDE_BUTTON - GAP) / 2;
  const mainRight = BESIDE_SIDE_BUTTON + (isChangeRouteShown ? changeRouteWidth + GAP : 0);
  const actions = {
    preview: onPreview,
    start: onStart,
    reroute: onReroute,
    end: onEnd,
    cancel: onCancel,
    close: onClose,
    none: () => {},
  };
  const SideIcon = sideButton === 'reroute' ? Navigation : X;

  return (
    <>
      {/* Whoever just misses "Start" would tap the map, which puts the route away. */}
      <View
        onStartShouldSetResponder={() => true}
        style={[styles.surround, {height: bottom + ROUTE_BUTTON_HEIGHT + ROUTE_ROW_CLEARANCE}]}
      />
      <Animated.View
        layout={CONTROL_COLUMN_LAYOUT}
        exiting={popOut}
        style={[styles.piece, {bottom, left: SIDE, right: mainRight}]}
      >
        <MainButton
          state={state}
          lengthText={routeLengthText(status, lengthMetres, disabledLabel)}
          isEmergency={isEmergency}
          onPress={actions[state.mainAction]}
        />
      </Animated.View>
      <Animated.View
        exiting={isChangeRouteShown ? popOut : undefined}
        aria-hidden={!isChangeRouteShown}
        pointerEvents={isChangeRouteShown ? 'auto' : 'none'}
        style={[styles.piece, {bottom, right: BESIDE_SIDE_BUTTON, width: changeRouteWidth}]}
      >
        <Grown isShown={isChangeRouteShown} isGrownAtFirst={isChangeRouteShown}>
          <PillButton
            isDisabled={!isChangeRouteShown}
            onPress={() => onChangeRoute?.()}
            style={[styles.button, styles.whiteButton, styles.narrowButton]}
          >
            <FittedText text="Change route" style={styles.label} />
          </PillButton>
        </Grown>
      </Animated.View>
      <Animated.View exiting={popOut} style={[styles.piece, {bottom, right: SIDE}]}>
        <Grown isShown isGrownAtFirst={false}>
          <PillButton
            label={SIDE_LABELS[sideButton]}
            onPress={actions[sideButton]}
            style={[styles.button, styles.whiteButton, styles.roundButton]}
          >
            <SideIcon size={ICON_SIZE} color={TEXT_PRIMARY} />
          </PillButton>
        </Grown>
      </Animated.View>
    </>
  );
}

const SIDE_LABELS: Record<RouteButtonState['sideButton'], string> = {
  close: 'Close',
  cancel: 'Cancel',
  reroute: 'Reroute',
  end: 'End route',
  none: '',
};

type MainButtonProps = {
  state: RouteButtonState;
  lengthText: string | null;
  isEmergency: boolean;
  onPress: () => void;
};

function MainButton({state, lengthText, isEmergency, onPress}: MainButtonProps) {
  const entranceStyle = useEntrance();
  const {background, color} = mainColors(state, isEmergency);
  const isSettled = useIsSettled(state.mainAction);

  return (
    <Animated.View pointerEvents={isSettled ? 'auto' : 'none'} style={entranceStyle}>
      <PillButton
        label={lengthText ? `${state.label}, ${lengthText}` : state.label}
        isDisabled={state.isDisabled}
        onPress={onPress}
        style={[
          styles.button,
          state.isChangeRouteShown && styles.narrowButton,
          {backgroundColor: background},
        ]}
      >
        <Animated.View
          key={state.label}
          entering={FadeIn.duration(LABEL_FADE_DURATION)}
          style={styles.content}
        >
          {state.mainIcon === 'navigation' && <Navigation size={ICON_SIZE} color={color} />}
          <View style={styles.labelArea}>
            <FittedText text={state.label} style={[styles.label, {color}]} />
          </View>
          {lengthText && <Text style={[styles.length, {color}]}>{lengthText}</Text>}
        </Animated.View>
      </PillButton>
    </Animated.View>
  );
}

/**
 * False for a moment after the button got another action, which the second tap of a shaking thumb
 * would otherwise set off.
 */
function useIsSettled(action: RouteButtonState['mainAction']) {
  const [settledAction, setSettledAction] = useState(action);
  useEffect(() => {
    const timer = setTimeout(() => setSettledAction(action), SETTLING_DURATION);
    return () => clearTimeout(timer);
  }, [action]);
  return settledAction === action;
}

function mainColors({isDisabled, isDark}: RouteButtonState, isEmergency: boolean) {
  if (isDisabled) return {background: SURFACE, color: TEXT_SECONDARY};
  if (isEmergency) return {background: EMERGENCY_COLOR, color: ON_EMERGENCY_COLOR};
  return isDark
    ? {background: DARK_CARD, color: WHITE}
    : {background: BRAND_YELLOW, color: TEXT_PRIMARY};
}

type GrownProps = {isShown: boolean; isGrownAtFirst: boolean; children: ReactNode};

/** Grows from nothing to its size, and back. */
function Grown({isShown, isGrownAtFirst, children}: GrownProps) {
  const scale = useSharedValue(isGrownAtFirst ? 1 : 0);
  useEffect(() => scale.set(withSpring(isShown ? 1 : 0, ROUTE_BUTTON_SPRING)), [scale, isShown]);
  // The spring swings below nothing, where it would show a mirror image.
  const style = useAnimatedStyle(() => ({transform: [{scale: Math.max(0, scale.get())}]}));
  return <Animated.View style={style}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  // Gestures on phones reach through a view without any colour.
  surround: {position: 'absolute', bottom: 0, left: 0, right: 0, backgroundColor: '#00000001'},
  piece: {position: 'absolute'},
  button: {height: ROUTE_BUTTON_HEIGHT, paddingHorizontal: 24},
  narrowButton: {paddingHorizontal: 12},
  whiteButton: {backgroundColor: WHITE},
  roundButton: {width: ROUTE_BUTTON_HEIGHT, paddingHorizontal: 0},
  content: {flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%'},
  labelArea: {flexShrink: 1},
  label: {fontFamily: FONT_FAMILY, fontSize: 18, fontWeight: '700', color: TEXT_PRIMARY},
  length: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, fontWeight: '500'},
});
