import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {History, Upload} from 'lucide-react-native';
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import Animated from 'react-native-reanimated';
import type {AdminStackParams} from '../../../routes';
import {enterAnimation} from '../../../ui/enterAnimation';
import {RowGroup} from '../../../ui/rows/CardSection';
import {AdminScreen} from '../../kit/AdminScreen';
import {OptionRow} from '../../kit/OptionRow';
import {SectionTitle} from '../../kit/SectionTitle';
import {getPendingMapChanges} from '../map-history/mapChanges';
import {CALIBRATION_TOOLS, DATA_TOOLS, type ToolEntry} from './toolEntries';

/** The way to everything that keeps the building's maps right. */
export function Tools() {
  const navigation = useNavigation<NavigationProp<AdminStackParams>>();
  const pendingCount = getPendingMapChanges().length;

  const rowFor = ({name, icon, screen}: ToolEntry) => (
    <OptionRow key={screen} icon={icon} label={name} onPress={() => navigation.navigate(screen)} />
  );
  return (
    <AdminScreen title="Tools">
      <Section title="Calibration" index={1}>
        {CALIBRATION_TOOLS.map(rowFor)}
      </Section>
      <Section title="Maps" index={2}>
        <OptionRow
          icon={Upload}
          label="Import maps"
          onPress={() => navigation.navigate('ManageMaps')}
        />
        <OptionRow
          icon={History}
          label="Map history"
          chipLabel={pendingCount > 0 ? `${pendingCount} pending` : undefined}
          onPress={() => navigation.navigate('MapHistory')}
        />
      </Section>
      <Section title="Data" index={3}>
        {DATA_TOOLS.map(rowFor)}
      </Section>
    </AdminScreen>
  );
}

type SectionProps = {title: string; index: number; children: ReactNode};

const Section = ({title, index, children}: SectionProps) => (
  <Animated.View entering={enterAnimation(index)} style={styles.section}>
    <SectionTitle title={title} />
    <RowGroup>{children}</RowGroup>
  </Animated.View>
);

const styles = StyleSheet.create({section: {gap: 8}});
