import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SignedOutAlertBanner} from '../src/staff/alerts/SignedOutAlertBanner';
import {AdminScreen} from '../src/staff/kit/AdminScreen';
import {FloorSelector} from '../src/staff/kit/FloorSelector';
import {PillMenu} from '../src/staff/kit/PillMenu';
import {SectionTitle} from '../src/staff/kit/SectionTitle';
import {StackedInitials} from '../src/staff/kit/StackedInitials';

const OPTIONS = [
  {id: 'today', label: 'Today'},
  {id: 'yesterday', label: 'Yesterday'},
  {id: 'older', label: 'Over 3 days'},
];

export function ConsoleParts() {
  const [pickedId, setPickedId] = useState('today');
  const [isOpen, setIsOpen] = useState(true);
  return (
    <AdminScreen title="Alerts">
      <SignedOutAlertBanner count={12} />
      <SignedOutAlertBanner count={12} onPress={() => {}} />
      <View style={styles.raised}>
        <PillMenu
          options={OPTIONS}
          selectedId={pickedId}
          emptyLabel="Today"
          isOpen={isOpen}
          onToggle={() => setIsOpen(!isOpen)}
          onPick={setPickedId}
        />
      </View>
      <SectionTitle title="Outliers · 4" actionLabel="Publish all" />
      <SectionTitle title="By floor · 4" />
      <StackedInitials initialsList={['AB', 'CD', 'EF', 'GH', 'IJ']} />
      <StackedInitials initialsList={['AB']} variant="onWhite" />
    </AdminScreen>
  );
}

export const FloorColumn = () => (
  <View style={styles.map}>
    <FloorSelector
      selectedLevel={18}
      summaries={{
        '17': {count: 1, highestUrgency: 'yellow'},
        '18': {count: 4, highestUrgency: 'red'},
        '1': {count: 12, highestUrgency: 'orange'},
      }}
      onSelectFloor={() => {}}
      onRecenter={() => {}}
      top={172}
    />
  </View>
);

const styles = StyleSheet.create({
  raised: {zIndex: 1},
  map: {flex: 1, backgroundColor: '#DDE3DA'},
});
