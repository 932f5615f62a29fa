import {ScrollView, StyleSheet, Text, View} from 'react-native';
import Animated from 'react-native-reanimated';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from '../src/ui/colorTokens';
import {EmptyStateMessage} from '../src/ui/EmptyStateMessage';
import {EMERGENCY_COLOR} from '../src/ui/emergencyColors';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../src/ui/emptyStateStyles';
import {enterAnimation} from '../src/ui/enterAnimation';
import {AssigningRespondents} from '../src/ui/illustrations/AssigningRespondents';
import {Confirmed} from '../src/ui/illustrations/Confirmed';
import {FindingTheWay} from '../src/ui/illustrations/FindingTheWay';
import {NoSurveysUploaded} from '../src/ui/illustrations/NoSurveysUploaded';
import {Reroute} from '../src/ui/illustrations/Reroute';
import {SearchNotFound} from '../src/ui/illustrations/SearchNotFound';
import {ServerDown} from '../src/ui/illustrations/ServerDown';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../src/ui/typography';

const PICTURES = [
  Reroute,
  FindingTheWay,
  Confirmed,
  ServerDown,
  AssigningRespondents,
  NoSurveysUploaded,
  SearchNotFound,
];

export const Illustrations = () => (
  <ScrollView style={styles.page} contentContainerStyle={styles.pictures}>
    {PICTURES.map(Picture => (
      <Picture key={Picture.name} height={130} accentColor={BRAND_YELLOW} />
    ))}
    <FindingTheWay height={150} accentColor={EMERGENCY_COLOR} />
    <Reroute height={330} accentColor={BRAND_YELLOW} />
  </ScrollView>
);

export const Emptiness = () => (
  <View style={styles.page}>
    <EmptyStateMessage
      illustration={
        <AssigningRespondents height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
      }
      title="No alerts yet"
    />
  </View>
);

export const Entering = () => (
  <View style={[styles.page, styles.list]}>
    {Array.from({length: 9}, (_, index) => `Row ${index + 1}`).map((name, index) => (
      <Animated.View key={name} entering={enterAnimation(index)} style={styles.row}>
        <Text style={styles.text}>{name}</Text>
      </Animated.View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: WHITE},
  pictures: {flexDirection: 'row', flexWrap: 'wrap', gap: 24, padding: 16, alignItems: 'flex-end'},
  list: {gap: 10, padding: 16},
  row: {padding: 18, borderRadius: 16, backgroundColor: SURFACE},
  text: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, color: TEXT_PRIMARY},
});
