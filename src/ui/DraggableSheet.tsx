import {type ReactNode, useState} from 'react';
import {Modal, Pressable, ScrollView, Text} from 'react-native';
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {BottomSheet} from './BottomSheet';
import {styles} from './draggableSheetStyles';
import {SheetCloseButton} from './SheetCloseButton';
import {useSheetDrag} from './useSheetDrag';

type Props = {title: string; onClose: () => void; children: ReactNode};

/** A titled sheet that is open while mounted, and that the user can also pull down to close. */
export function DraggableSheet({title, onClose, children}: Props) {
  const {dragGesture, dragStyle} = useSheetDrag(onClose);
  // Rows that outgrow a small screen scroll; pulling down drags the sheet only from their top.
  const [isAtTop, setIsAtTop] = useState(true);
  const gesture = Gesture.Simultaneous(dragGesture.enabled(isAtTop), Gesture.Native());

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
            {/* In a browser, the finger's way down is ours at the top, and the page's elsewhere. */}
            <GestureDetector gesture={gesture} touchAction={isAtTop ? 'pan-down' : 'pan-y'}>
              <ScrollView
                bounces={false}
                overScrollMode="never"
                showsVerticalScrollIndicator={false}
                onScroll={event => setIsAtTop(event.nativeEvent.contentOffset.y <= 0)}
                scrollEventThrottle={16}
                style={styles.scroller}
                contentContainerStyle={styles.content}
              >
                <Text accessibilityRole="header" style={styles.title}>
                  {title}
                </Text>
                {children}
              </ScrollView>
            </GestureDetector>
          </BottomSheet>
        </Animated.View>
      </GestureHandlerRootView>
    </Modal>
  );
}
