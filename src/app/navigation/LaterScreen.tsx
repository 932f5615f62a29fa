import {useNavigation} from '@react-navigation/native';
import {StyleSheet, Text, View} from 'react-native';
import {BRAND_YELLOW, SURFACE, TEXT_PRIMARY, WHITE} from '../../ui/colorTokens';
import {EmptyStateMessage} from '../../ui/EmptyStateMessage';
import {EMPTY_ILLUSTRATION_HEIGHT} from '../../ui/emptyStateStyles';
import {FindingTheWay} from '../../ui/illustrations/FindingTheWay';
import {PillButton} from '../../ui/PillButton';
import {FONT_FAMILY, FONT_SIZE_BODY} from '../../ui/typography';

const NOT_THERE_YET_TEXT = "This screen isn't in the app yet.";

/** Holds the place of a screen that is still to be built. */
export function LaterScreen() {
  const navigation = useNavigation();
  const isTab = navigation.getState()?.type === 'tab';
  return (
    <View style={styles.screen}>
      <EmptyStateMessage
        illustration={
          <FindingTheWay height={EMPTY_ILLUSTRATION_HEIGHT} accentColor={BRAND_YELLOW} />
        }
        title={NOT_THERE_YET_TEXT}
      />
      {!isTab && (
        <PillButton onPress={navigation.goBack} style={styles.button}>
          <Text style={styles.buttonText}>Go back</Text>
        </PillButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, padding: 16, paddingBottom: 48, backgroundColor: WHITE},
  button: {minHeight: 52, backgroundColor: SURFACE},
  buttonText: {
    fontFamily: FONT_FAMILY,
    fontSize: FONT_SIZE_BODY,
    fontWeight: '600',
    color: TEXT_PRIMARY,
  },
});
