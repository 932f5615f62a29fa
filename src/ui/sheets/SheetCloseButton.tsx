import {X} from 'lucide-react-native';
import {Pressable, View} from 'react-native';
import {tapFeedback} from '../../base/preferences';
import {CLOSE_ICON_COLOR, CLOSE_ICON_SIZE, styles} from './sheetCloseButtonStyles';

/** The round button in a sheet's top right corner. */
export function SheetCloseButton({onPress}: {onPress: () => void}) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Close"
      onPress={() => {
        tapFeedback();
        onPress();
      }}
      style={styles.touchArea}
    >
      {({pressed}) => (
        <View style={styles.button}>
          <X size={CLOSE_ICON_SIZE} color={CLOSE_ICON_COLOR} />
          {pressed && <View style={styles.pressed} />}
        </View>
      )}
    </Pressable>
  );
}
