import {Play} from 'lucide-react-native';
import {ActivityIndicator, FlatList, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BRAND_YELLOW, RED, SURFACE, TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {ChoiceBar} from '../../ui/rows/ChoiceBar';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {SHEET_PADDING} from '../../ui/sheets/bottomSheetStyles';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {FONT_FAMILY, SECONDARY_TEXT_COLOR} from '../../ui/typography';
import type {AccessPointRow} from '../points/surveyPoints';
import {signedLevel} from '../signalLevels';
import {ACCESS_POINT_SHEET_TOP} from '../surveyLayout';
import {ICON_SIZE, ICON_STROKE_WIDTH, surveyStyles} from '../surveyStyles';
import {SheetHeading} from './sheetParts';

/** Whether the list refreshes by itself. */
export type AccessPointScanMode = 'auto' | 'manual';
export type AccessPointScanControl = {
  mode: AccessPointScanMode;
  isScanning: boolean;
  onChangeMode: (mode: AccessPointScanMode) => void;
  onScanNow: () => void;
};

const SCAN_MODES = [
  {value: 'auto', label: 'Auto'},
  {value: 'manual', label: 'Manual'},
] as const;

type Props = {
  bottom?: number;
  title: string;
  detail: string;
  rows: AccessPointRow[];
  scanControl?: AccessPointScanControl;
  onClose: () => void;
};

/** A list of what is or was heard somewhere. */
export function AccessPointSheet({bottom = 0, title, detail, rows, scanControl, onClose}: Props) {
  const insets = useSafeAreaInsets();
  return (
    <BottomSheet isTall top={ACCESS_POINT_SHEET_TOP} bottom={bottom}>
      <SheetCloseButton onPress={onClose} />
      <View
        style={[look.content, {paddingBottom: SHEET_PADDING + (bottom === 0 ? insets.bottom : 0)}]}
      >
        <SheetHeading title={title} detail={detail} />
        {scanControl && <ScanControl {...scanControl} />}
        <FlatList
          data={rows}
          keyExtractor={({bssid}, index) => `${bssid} ${index}`}
          renderItem={({item}) => <AccessPoint row={item} />}
          ListEmptyComponent={<Text style={look.empty}>No access points in the last scan.</Text>}
          showsVerticalScrollIndicator={false}
          style={look.list}
        />
      </View>
    </BottomSheet>
  );
}

function ScanControl({mode, isScanning, onChangeMode, onScanNow}: AccessPointScanControl) {
  const isManual = mode === 'manual';
  return (
    <View style={look.control}>
      <View style={look.modes}>
        <ChoiceBar
          label="Scanning"
          choices={SCAN_MODES}
          selectedValue={mode}
          onSelect={onChangeMode}
        />
      </View>
      <PillButton
        label="Scan now"
        isDisabled={!isManual}
        isBusy={isScanning}
        onPress={onScanNow}
        style={[surveyStyles.roundButton, isManual && look.scanNow]}
      >
        {isScanning ? (
          <ActivityIndicator aria-hidden size="small" color={TEXT_PRIMARY} />
        ) : (
          <Play
            size={ICON_SIZE}
            strokeWidth={ICON_STROKE_WIDTH}
            color={isManual ? TEXT_PRIMARY : SECONDARY_TEXT_COLOR}
          />
        )}
      </PillButton>
    </View>
  );
}

const AccessPoint = ({row}: {row: AccessPointRow}) => (
  <View accessible style={look.row}>
    <View style={look.names}>
      <Text numberOfLines={1} style={[look.name, row.ssid === null && look.nameless]}>
        {row.ssid ?? 'Hidden network'}
      </Text>
      <Text style={look.address}>
        {row.bssid}, {row.frequency}
      </Text>
    </View>
    <View style={look.signal}>
      <View style={look.level}>
        <View style={[look.dot, {backgroundColor: signalDotColor(row.rssi)}]} />
        <Text style={look.rssi}>{signedLevel(row.rssi)}</Text>
      </View>
      <Text style={look.detail}>{row.detail}</Text>
    </View>
  </View>
);

function signalDotColor(rssi: number): string {
  if (rssi >= -60) return '#2E7D32';
  return rssi >= -75 ? '#FB8C00' : RED;
}

const text = {fontFamily: FONT_FAMILY, color: TEXT_PRIMARY};

const look = StyleSheet.create({
  content: {flex: 1, gap: 14, paddingHorizontal: SHEET_PADDING},
  control: {flexDirection: 'row', alignItems: 'center', gap: 10},
  modes: {flex: 1},
  scanNow: {backgroundColor: BRAND_YELLOW},
  list: {flexGrow: 0, flexShrink: 1, borderRadius: 16, backgroundColor: SURFACE},
  row: {flexDirection: 'row', gap: 12, paddingVertical: 10, paddingHorizontal: 16},
  names: {flex: 1, gap: 2},
  name: {...text, fontSize: 15, fontWeight: '600'},
  nameless: {color: SECONDARY_TEXT_COLOR},
  address: {fontFamily: 'monospace', fontSize: 12, color: SECONDARY_TEXT_COLOR},
  detail: {...text, fontSize: 12, color: SECONDARY_TEXT_COLOR},
  signal: {alignItems: 'flex-end', gap: 2},
  level: {flexDirection: 'row', alignItems: 'center', gap: 6},
  dot: {width: 8, height: 8, borderRadius: 4},
  rssi: {...text, fontSize: 15, fontWeight: '700'},
  empty: {...text, padding: 16, fontSize: 14, color: SECONDARY_TEXT_COLOR},
});
