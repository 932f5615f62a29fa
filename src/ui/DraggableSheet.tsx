import type {ReactNode} from 'react';
import {Modal, Pressable, Text, View} from 'react-native';
import {GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {BottomSheet} from './BottomSheet';
import {styles} from './draggableSheetStyles';
import {SheetCloseButton} from './SheetCloseButton';
import {useSheetDrag} from './useSheetDrag';

type Props = {title: string; onClose: () => void; children: ReactNode};

/** A titled sheet that is open while mounted, and that the user can also pull down to close. */
export function DraggableSheet({title, onClose, children}: Props) {
  const {dragGesture, dragStyle} = useSheetDrag(onClose);

  return (
    <Modal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      aria-label={title}
    >
      <GestureHandlerRootView style={styles.root}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Close ${title}`}
          onPress={onClose}
          style={styles.backdrop}
        />
        <Animated.View style={[styles.movingLayer, dragStyle]}>
          <BottomSheet isTall>
            <SheetCloseButton onPress={onClose} />
            <GestureDetector gesture={dragGesture}>
              <View collapsable={false} style={styles.content}>
                <Text accessibilityRole="header" style={styles.title}>
                  {title}
                </Text>
                {children}
              </View>
            </GestureDetector>
          </BottomSheet>
        </Animated.View>
      </GestureHandlerRootView>
    </Modal>
  );
}
