import {type ReactNode, useRef} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import {CONTROL_COLUMN_GAP, MAP_CONTROL_ICON_SIZE} from './mapControlStyles';

type Props = {
  /** The map takes the touches between the controls, and the column stays where it was scrolled. */
  isPassable?: boolean;
  children: ReactNode;
};

/** Controls one below the other. On a short screen they scroll. */
export function ControlScroller({isPassable = false, children}: Props) {
  const scroller = useRef<ScrollView>(null);
  // Once the window has turned, nobody could scroll to the control that ends this.
  const keepLastInReach = () => {
    if (isPassable) scroller.current?.scrollToEnd({animated: false});
  };
  return (
    <ScrollView
      ref={scroller}
      scrollEnabled={!isPassable}
      onLayout={keepLastInReach}
      showsVerticalScrollIndicator={false}
      // It shows that more controls follow.
      fadingEdgeLength={MAP_CONTROL_ICON_SIZE}
      style={[styles.scroller, isPassable && styles.passable]}
      contentContainerStyle={[styles.controls, isPassable && styles.passable]}
    >
      {children}
    </ScrollView>
  );
}

/** How far badges stand out of their controls; the scroller would clip them there. */
export const BADGE_OUTSET = 2;

const styles = StyleSheet.create({
  scroller: {flexGrow: 0, flexShrink: 1},
  controls: {gap: CONTROL_COLUMN_GAP, padding: BADGE_OUTSET},
  passable: {pointerEvents: 'box-none'},
});
