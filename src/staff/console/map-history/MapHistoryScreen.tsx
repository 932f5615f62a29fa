import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Timeline} from '../../../emergency/timeline/Timeline';
import {TEXT_PRIMARY} from '../../../ui/colorTokens';
import {FONT_FAMILY, FONT_SIZE_HEADLINE, FONT_SIZE_TITLE} from '../../../ui/typography';
import {adminScreenStyles, SCREEN_PADDING} from '../../kit/adminScreenStyles';
import {getAllMapChanges, mapHistoryRows, mapHistoryStatus} from './mapChanges';

export function MapHistoryScreen() {
  const {bottom} = useSafeAreaInsets();
  const changes = getAllMapChanges();
  const {title, detail} = mapHistoryStatus(changes);
  return (
    <ScrollView
      style={adminScreenStyles.screen}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, {paddingBottom: SCREEN_PADDING + bottom}]}
    >
      <View style={styles.status}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={adminScreenStyles.message}>{detail}</Text>
      </View>
      <View style={styles.changes}>
        <Text accessibilityRole="header" style={styles.heading}>
          Changes
        </Text>
        <Timeline rows={mapHistoryRows(changes)} />
      </View>
    </ScrollView>
  );
}

const heading = {fontFamily: FONT_FAMILY, fontWeight: '700', color: TEXT_PRIMARY} as const;

const styles = StyleSheet.create({
  content: {gap: 24, padding: SCREEN_PADDING},
  status: {gap: 4},
  title: {...heading, fontSize: FONT_SIZE_TITLE},
  changes: {gap: 16},
  heading: {...heading, fontSize: FONT_SIZE_HEADLINE},
});
