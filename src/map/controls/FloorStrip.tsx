import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Platform, ScrollView, StyleSheet, type ViewStyle} from 'react-native';
import {useShouldReduceMotion} from '../../base/preferences';
import {FLOORS} from '../../building/floors';
import type {BottomRowProps} from './BottomRow';
import {FloorButton} from './FloorButton';
import {
  floorStripFurthestOffset,
  floorStripOffset,
  floorStripWidth,
  isFloorStripAtEnd,
  isFloorStripAtStart,
} from './floorStripRules';
import {FLOOR_ROW_GAP} from './mapControlLayout';

const FLOOR_STRIP_FADE_LENGTH = 45;
/** Room for the ring and the dots that stand out of a button. */
const OUTSET = 6;
const SCROLL_REPORT_INTERVAL = 16;

type Props = Pick<
  BottomRowProps,
  'selectedLevel' | 'userLevel' | 'destinationLevel' | 'isEmergency' | 'onSelectFloor'
>;

/** One button a floor, scrolling sideways, with the floor that matters in the middle. */
export function FloorStrip({
  selectedLevel,
  userLevel,
  destinationLevel,
  isEmergency,
  onSelectFloor,
}: Props) {
  const scroller = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [isAtStart, setIsAtStart] = useState(true);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const isMotionReduced = useShouldReduceMotion();
  const ringLevel = destinationLevel === userLevel ? null : destinationLevel;
  const hasRing = FLOORS.some(({level}) => level === ringLevel);
  const furthest = floorStripFurthestOffset(width, hasRing);

  const centre = useEffectEvent((level: number | null, viewportWidth: number) => {
    const index = FLOORS.findIndex(floor => floor.level === level);
    if (index < 0 || viewportWidth === 0) return;
    scroller.current?.scrollTo({
      x: floorStripOffset(index, viewportWidth, hasRing),
      animated: !isMotionReduced,
    });
  });
  const centreUser = useEffectEvent(() => centre(userLevel, width));
  // When both floors change at once, the strip ends on the user's.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a ring moves the floors, too
  useEffect(() => centre(selectedLevel, width), [selectedLevel, width, hasRing]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a user who changes floors counts
  useEffect(() => centreUser(), [userLevel]);

  const fade = {
    start: isAtStart ? 0 : FLOOR_STRIP_FADE_LENGTH,
    end: isAtEnd || furthest === 0 ? 0 : FLOOR_STRIP_FADE_LENGTH,
  };

  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      fadingEdgeLength={fade}
      onLayout={event => setWidth(event.nativeEvent.layout.width)}
      onScroll={event => {
        const offset = event.nativeEvent.contentOffset.x;
        setIsAtStart(isFloorStripAtStart(offset));
        setIsAtEnd(isFloorStripAtEnd(offset, furthest));
      }}
      scrollEventThrottle={SCROLL_REPORT_INTERVAL}
      style={[styles.strip, Platform.OS === 'web' && fadeInBrowsers(fade)]}
      // The ring takes its space bit by bit, and the strip couldn't scroll to what isn't there yet.
      contentContainerStyle={[styles.floors, {minWidth: floorStripWidth(hasRing)}]}
    >
      {FLOORS.map(({level}, order) => (
        <FloorButton
          key={level}
          level={level}
          order={order}
          isSelected={level === selectedLevel}
          isUserFloor={level === userLevel}
          isDestinationFloor={level === ringLevel}
          isEmergency={isEmergency}
          onSelectFloor={onSelectFloor}
        />
      ))}
    </ScrollView>
  );
}

const fadeInBrowsers = ({start, end}: {start: number; end: number}) =>
  ({
    maskImage: `linear-gradient(to right, transparent, #000 ${start}px, #000 calc(100% - ${end}px), transparent)`,
  }) as ViewStyle;

const styles = StyleSheet.create({
  strip: {flexGrow: 1, flexShrink: 1, flexBasis: 0, marginVertical: -OUTSET},
  floors: {gap: FLOOR_ROW_GAP, paddingVertical: OUTSET, paddingRight: 2},
});
