import {useState} from 'react';
import {ScrollView, StyleSheet, Text, TextInput, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {RIPPLE_ON_DARK, SURFACE} from '../src/ui/colorTokens';
import {FindingTheWay} from '../src/ui/illustrations/FindingTheWay';
import {Reroute} from '../src/ui/illustrations/Reroute';
import {PillButton} from '../src/ui/PillButton';
import {
  ARRIVAL_ACCENT_COLOR,
  styles as action,
  ILLUSTRATION_HEIGHT,
} from '../src/ui/sheets/actionSheetStyles';
import {BottomSheet} from '../src/ui/sheets/BottomSheet';
import {LIST_SHEET_TOP_GAP, SHEET_PADDING} from '../src/ui/sheets/bottomSheetStyles';
import {ConfirmSheet} from '../src/ui/sheets/ConfirmSheet';
import {ACCENT_COLOR, CONFIRM_ILLUSTRATION_HEIGHT} from '../src/ui/sheets/confirmSheetStyles';
import {DraggableSheet} from '../src/ui/sheets/DraggableSheet';
import {SheetCloseButton} from '../src/ui/sheets/SheetCloseButton';
import {SheetModal} from '../src/ui/sheets/SheetModal';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../src/ui/typography';
import {Page} from './Page';

const QUESTION = {
  illustration: <Reroute height={CONFIRM_ILLUSTRATION_HEIGHT} accentColor={ACCENT_COLOR} />,
  title: 'Apply these settings?',
  detail: 'The dot on the map will follow them at once.',
  confirmText: 'Apply',
};

export function ConfirmingSheet() {
  const [isOpen, setIsOpen] = useState(true);
  const close = () => setIsOpen(false);
  return (
    <Page onOpen={() => setIsOpen(true)}>
      <ConfirmSheet {...QUESTION} visible={isOpen} onConfirm={close} onCancel={close} />
    </Page>
  );
}

export const BusySheet = () => (
  <Page>
    <ConfirmSheet {...QUESTION} visible isBusy onConfirm={() => {}} onCancel={() => {}} />
  </Page>
);

export const FailedSheet = () => (
  <Page>
    <ConfirmSheet
      {...QUESTION}
      visible
      errorText="That didn't work. Try again."
      onConfirm={() => {}}
      onCancel={() => {}}
    />
  </Page>
);

export const ActionSheet = () => (
  <Page>
    <SheetModal label="Are you safe?" onBack={() => {}}>
      <BottomSheet>
        <SheetCloseButton onPress={() => {}} />
        <View style={action.illustration}>
          <FindingTheWay height={ILLUSTRATION_HEIGHT} accentColor={ARRIVAL_ACCENT_COLOR} />
        </View>
        <View style={action.textGroup}>
          <Text style={action.placeName}>Room 1708</Text>
          <Text style={action.placeFloor}>Floor 17</Text>
        </View>
        <View style={action.buttons}>
          <PillButton
            rippleColor={RIPPLE_ON_DARK}
            onPress={() => {}}
            style={[action.pill, action.safePill]}
          >
            <Text style={action.pillText}>I'm safe</Text>
          </PillButton>
          <PillButton
            rippleColor={RIPPLE_ON_DARK}
            onPress={() => {}}
            style={[action.pill, action.needHelpPill]}
          >
            <Text style={action.pillText}>I still need help</Text>
          </PillButton>
        </View>
      </BottomSheet>
    </SheetModal>
  </Page>
);

export const RaisedSheet = () => (
  <Page>
    <BottomSheet bottom={80}>
      <SheetCloseButton onPress={() => {}} />
      <Text style={action.placeName}>A raised sheet</Text>
      <Text style={action.message}>It floats above a bar, 12 from each side.</Text>
      <TextInput accessibilityLabel="Name" placeholder="Name" style={styles.input} />
    </BottomSheet>
  </Page>
);

export function TallSheet() {
  const {top, bottom} = useSafeAreaInsets();
  return (
    <Page>
      <SheetModal label="Rooms" onBack={() => {}}>
        <BottomSheet top={top + LIST_SHEET_TOP_GAP} isTall>
          <SheetCloseButton onPress={() => {}} />
          <Text style={action.placeName}>Rooms</Text>
          <ScrollView contentContainerStyle={{padding: SHEET_PADDING, paddingBottom: bottom}}>
            <Rows count={30} />
          </ScrollView>
        </BottomSheet>
      </SheetModal>
    </Page>
  );
}

export const Draggable = () => <DraggableWithRows count={5} />;
export const LongDraggable = () => <DraggableWithRows count={30} />;

function DraggableWithRows({count}: {count: number}) {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <Page onOpen={() => setIsOpen(true)}>
      {isOpen && (
        <DraggableSheet title="Map options" onClose={() => setIsOpen(false)}>
          <Rows count={count} />
        </DraggableSheet>
      )}
    </Page>
  );
}

const Rows = ({count}: {count: number}) =>
  Array.from({length: count}, (_, index) => `Row ${index + 1}`).map(name => (
    <View key={name} style={styles.row}>
      <Text style={styles.text}>{name}</Text>
    </View>
  ));

const styles = StyleSheet.create({
  row: {minHeight: 50, justifyContent: 'center', paddingHorizontal: 16},
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY},
  input: {
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: SURFACE,
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
  },
});
