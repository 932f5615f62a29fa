import {type ReactNode, useState} from 'react';
import {Pressable, ScrollView, Text, type ViewStyle} from 'react-native';
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import {BottomSheet} from './BottomSheet';
import {styles} from './draggableSheetStyles';
import {SheetCloseButton} from './SheetCloseButton';
import {SteadyModal} from './SteadyModal';
import {useSheetDrag} from './useSheetDrag';

type Props = {title: string; onClose: () => void; children: ReactNode};

/** A titled sheet that is open while mounted, and that the user can also pull down to close. */
export function DraggableSheet({title, onClose, children}: Props) {
  const {dragGesture, dragStyle} = useSheetDrag(onClose);
  // Rows that outgrow a small screen scroll; pulling down drags the sheet only from their top.
  const [isAtTop, setIsAtTop] = useState(true);
  const gesture = Gesture.Simultaneous(dragGesture.enabled(isAtTop), Gesture.Native());

  return (
    <SteadyModal
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      aria-label={title}
    >
      <GestureHandlerRootView style={styles.root}>
        <Animated.View pointerEvents="box-none" style={[styles.movingLayer, dragStyle]}>
          <BottomSheet isTall>
            <SheetCloseButton onPress={onClose} />
            <GestureDetector gesture={gesture}>
              <ScrollView
                bounces={false}
                overScrollMode="never"
                showsVerticalScrollIndicator={false}
                onScroll={event => setIsAtTop(event.nativeEvent.contentOffset.y <= 0)}
                scrollEventThrottle={16}
                style={styles.scroller}
                contentContainerStyle={[styles.content, isAtTop ? TOUCHES_AT_TOP : TOUCHES_BELOW]}
              >
                <Text accessibilityRole="header" style={styles.title}>
                  {title}
                </Text>
                {children}
              </ScrollView>
            </GestureDetector>
          </BottomSheet>
        </Animated.View>
        {/* Lies behind the sheet, but comes after it for keys and screen readers. */}
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Close ${title}`}
          onPress={onClose}
          style={styles.backdrop}
        />
      </GestureHandlerRootView>
    </SteadyModal>
  );
}

// Browsers scroll by themselves: at the top, they leave us the finger's way down.
const TOUCHES_AT_TOP = {touchAction: 'pan-down'} as ViewStyle;
const TOUCHES_BELOW = {touchAction: 'pan-y'} as ViewStyle;
