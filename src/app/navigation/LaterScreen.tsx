import {StyleSheet, View} from 'react-native';
import {BRAND_YELLOW, WHITE} from '../../ui/colorTokens';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {FindingTheWay} from '../../ui/illustrations/FindingTheWay';

const NOT_THERE_YET_TEXT = "This screen isn't in the app yet.";

/** Holds the place of a screen that is still to be built. */
export const LaterScreen = () => (
  <View style={styles.screen}>
    <EmptyStateMessage
      illustration={<FindingTheWay height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />}
      title={NOT_THERE_YET_TEXT}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
});
