import {type ReactElement, useState} from 'react';
import {ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View} from 'react-native';
import {FindingTheWay} from '../../../ui/illustrations/FindingTheWay';
import {Reroute} from '../../../ui/illustrations/Reroute';
import {PillButton} from '../../../ui/PillButton';
import {
  ARRIVAL_ACCENT_COLOR,
  styles as action,
  ILLUSTRATION_HEIGHT,
  WIDE_ILLUSTRATION_HEIGHT,
} from '../../../ui/sheets/actionSheetStyles';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {EndRoute} from './EndRoute';

type PlaceProps = {visible: boolean; roomName: string; floorLevel: number | null};
type ArrivalSheetProps = PlaceProps & {onDone: () => void};
type EndRouteSheetProps = PlaceProps & {onEnd: () => void; onKeepGoing: () => void};
type RerouteSheetProps = PlaceProps & {onReroute: () => void; onKeepRoute: () => void};

export const ArrivalSheet = ({visible, roomName, floorLevel, onDone}: ArrivalSheetProps) => (
  <RouteSheet
    visible={visible}
    illustration={<FindingTheWay height={ILLUSTRATION_HEIGHT} accentColor={ARRIVAL_ACCENT_COLOR} />}
    sentence={`You've arrived at ${roomName}`}
    floorLevel={floorLevel}
    answers={[{text: 'Done', onPress: onDone}]}
    onDismiss={onDone}
  />
);

export const EndRouteSheet = ({
  visible,
  roomName,
  floorLevel,
  onEnd,
  onKeepGoing,
}: EndRouteSheetProps) => (
  <RouteSheet
    visible={visible}
    illustration={<EndRoute height={WIDE_ILLUSTRATION_HEIGHT} accentColor={ARRIVAL_ACCENT_COLOR} />}
    sentence={`End route to ${roomName}?`}
    floorLevel={floorLevel}
    answers={[
      {text: 'End route', onPress: onEnd},
      {text: 'Keep going', onPress: onKeepGoing},
    ]}
    onDismiss={onKeepGoing}
  />
);

export const RerouteSheet = ({
  visible,
  roomName,
  floorLevel,
  onReroute,
  onKeepRoute,
}: RerouteSheetProps) => (
  <RouteSheet
    visible={visible}
    illustration={<Reroute height={WIDE_ILLUSTRATION_HEIGHT} accentColor={ARRIVAL_ACCENT_COLOR} />}
    sentence={`Reroute to ${roomName}?`}
    floorLevel={floorLevel}
    answers={[
      {text: 'Reroute', onPress: onReroute},
      {text: 'Keep route', onPress: onKeepRoute},
    ]}
    onDismiss={onKeepRoute}
  />
);

type Props = {
  visible: boolean;
  illustration: ReactElement;
  sentence: string;
  floorLevel: number | null;
  /** The first is the one that the sheet is about. */
  answers: {text: string; onPress: () => void}[];
  onDismiss: () => void;
};

function RouteSheet({visible, illustration, sentence, floorLevel, answers, onDismiss}: Props) {
  // An answer may end the route at once: the place keeps its name while the sheet fades out.
  const [place, setPlace] = useState({sentence, floorLevel});
  if (visible && (place.sentence !== sentence || place.floorLevel !== floorLevel)) {
    setPlace({sentence, floorLevel});
  }

  return (
    <SheetModal visible={visible} onBack={onDismiss} label={place.sentence}>
      <BottomSheet>
        <SheetCloseButton onPress={onDismiss} />
        <ScrollView style={styles.scroller} contentContainerStyle={styles.scrolled}>
          <View style={action.illustration}>{illustration}</View>
          <View style={action.placeGroup}>
            <Text
              accessibilityRole="header"
              textBreakStrategy="balanced"
              style={[action.placeName, BALANCED]}
            >
              {place.sentence}
            </Text>
            {place.floorLevel !== null && (
              <Text style={action.placeFloor}>Floor {place.floorLevel}</Text>
            )}
          </View>
        </ScrollView>
        <View style={action.buttons}>
          {answers.map(({text, onPress}, index) => (
            <PillButton
              key={text}
              onPress={onPress}
              style={[action.pill, index === 0 ? action.donePill : action.keepGoingPill]}
            >
              <Text style={action.donePillText}>{text}</Text>
            </PillButton>
          ))}
        </View>
      </BottomSheet>
    </SheetModal>
  );
}

// Browsers balance lines by a style that the phone's text style has no name for.
const BALANCED = {textWrap: 'balance'} as StyleProp<TextStyle>;

const styles = StyleSheet.create({
  // Gives way when large text outgrows the screen; the pills never do.
  scroller: {flexGrow: 0, flexShrink: 1},
  scrolled: {gap: 14},
});
