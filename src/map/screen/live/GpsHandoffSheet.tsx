import {Text, View} from 'react-native';
import {Confirmed} from '../../../ui/illustrations/Confirmed';
import {FindingTheWay} from '../../../ui/illustrations/FindingTheWay';
import {LiveRegion} from '../../../ui/LiveRegion';
import {PillButton} from '../../../ui/PillButton';
import {
  ARRIVAL_ACCENT_COLOR,
  ILLUSTRATION_HEIGHT,
  styles,
} from '../../../ui/sheets/actionSheetStyles';
import {BottomSheet} from '../../../ui/sheets/BottomSheet';
import {SheetCloseButton} from '../../../ui/sheets/SheetCloseButton';
import {SheetModal} from '../../../ui/sheets/SheetModal';
import {
  type GpsSheetContent,
  type GpsSheetPill,
  LEAVING_BUILDING_TEXT,
  NOW_USING_GPS_TEXT,
  OK_PILL_TEXT,
  SWITCHING_TO_GPS_TITLE,
  TURN_ON_LOCATION_PILL_TEXT,
} from './gpsSheetRules';

type Props = {
  visible: boolean;
  content: GpsSheetContent;
  pill: GpsSheetPill;
  onOk: () => void;
  onTurnOnLocation: () => void;
};

/** Accompanies the switch to satellites at an exit of the building. */
export function GpsHandoffSheet({visible, content, pill, onOk, onTurnOnLocation}: Props) {
  const isDone = content === 'success';
  const title = isDone ? NOW_USING_GPS_TEXT : SWITCHING_TO_GPS_TITLE;
  const Illustration = isDone ? Confirmed : FindingTheWay;
  const isLocationOff = pill === 'turnOnLocation';

  return (
    <SheetModal visible={visible} onBack={onOk} label={title}>
      <BottomSheet>
        <SheetCloseButton onPress={onOk} />
        <View style={styles.illustration}>
          <Illustration height={ILLUSTRATION_HEIGHT} accentColor={ARRIVAL_ACCENT_COLOR} />
        </View>
        <LiveRegion style={styles.textGroup}>
          <Text accessibilityRole="header" style={styles.placeName}>
            {title}
          </Text>
          {!isDone && <Text style={styles.message}>{LEAVING_BUILDING_TEXT}</Text>}
        </LiveRegion>
        <PillButton
          onPress={isLocationOff ? onTurnOnLocation : onOk}
          style={[styles.pill, styles.donePill]}
        >
          <Text style={styles.donePillText}>
            {isLocationOff ? TURN_ON_LOCATION_PILL_TEXT : OK_PILL_TEXT}
          </Text>
        </PillButton>
      </BottomSheet>
    </SheetModal>
  );
}
