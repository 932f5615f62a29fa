import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {tapFeedback} from '../../../base/preferences';
import {TEXT_PRIMARY, WHITE} from '../../../ui/colorTokens';
import {CardRow} from '../../../ui/rows/CardSection';
import {
  FONT_FAMILY,
  FONT_SIZE_BODY,
  FONT_SIZE_SECONDARY,
  SECONDARY_TEXT_COLOR,
} from '../../../ui/typography';

type Props = {
  /** Stands in a round badge. */
  avatar: ReactNode;
  name: string;
  detail: string;
  /** What the row ends with. */
  end: ReactNode;
  isDisabled: boolean;
  onPress: () => void;
};

/** Somebody of the team, or somebody who may join it. */
export const PersonRow = ({avatar, name, detail, end, isDisabled, onPress}: Props) => (
  <CardRow
    disabled={isDisabled}
    onPress={() => {
      tapFeedback();
      onPress();
    }}
  >
    <View aria-hidden style={styles.avatar}>
      {avatar}
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text numberOfLines={1} style={styles.detail}>
        {detail}
      </Text>
    </View>
    {end}
  </CardRow>
);

const styles = StyleSheet.create({
  avatar: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: WHITE,
  },
  texts: {flex: 1},
  name: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_BODY, fontWeight: '600', color: TEXT_PRIMARY},
  detail: {fontFamily: FONT_FAMILY, fontSize: FONT_SIZE_SECONDARY, color: SECONDARY_TEXT_COLOR},
});
