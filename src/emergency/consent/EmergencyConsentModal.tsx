import {Check, ChevronDown} from 'lucide-react-native';
import {useState} from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {tapFeedback} from '../../base/preferences';
import {TEXT_PRIMARY} from '../../ui/colorTokens';
import {PillButton} from '../../ui/PillButton';
import {BottomSheet} from '../../ui/sheets/BottomSheet';
import {LIST_SHEET_TOP_GAP} from '../../ui/sheets/bottomSheetStyles';
import {Modal} from '../../ui/sheets/Modal';
import {SheetCloseButton} from '../../ui/sheets/SheetCloseButton';
import {ConsentText} from './ConsentText';
import {canAcceptConsent, isScrolledToEnd} from './consentRules';
import {styles} from './consentSheetStyles';
import {CONSENT_AGREEMENT, CONSENT_TITLE} from './consentTexts';

const SCROLL_EVENT_THROTTLE = 100;
/** Of what stands around the text that must be read, which needs the room on small phones. */
const LARGEST_SCALE = 1.3;

type Props = {visible: boolean; onAccept: () => void; onDismiss: () => void};

/** Asks for consent, once the text has been read to its end. */
export function EmergencyConsentModal({visible, onAccept, onDismiss}: Props) {
  const {top} = useSafeAreaInsets();
  const {fontScale} = useWindowDimensions();
  const {hasReadToEnd, scrollProps} = useReadToEnd();
  const [isTicked, setIsTicked] = useState(false);
  const canAccept = canAcceptConsent(hasReadToEnd, isTicked);

  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onDismiss}
      aria-label={CONSENT_TITLE}
    >
      {/* While it fades out, the hold button behind it counts already. */}
      <View style={[styles.sheetLayer, {pointerEvents: visible ? 'box-none' : 'none'}]}>
        <BottomSheet isTall top={top + LIST_SHEET_TOP_GAP}>
          <SheetCloseButton onPress={onDismiss} />
          <Text
            accessibilityRole="header"
            maxFontSizeMultiplier={LARGEST_SCALE}
            style={styles.title}
          >
            {CONSENT_TITLE}
          </Text>
          <View style={styles.textFrame}>
            <ScrollView
              {...scrollProps}
              persistentScrollbar
              scrollEventThrottle={SCROLL_EVENT_THROTTLE}
              style={styles.textBox}
              contentContainerStyle={styles.text}
            >
              <ConsentText />
            </ScrollView>
            {!hasReadToEnd && (
              <View style={styles.moreBelow}>
                <ChevronDown size={20} strokeWidth={2.5} color={TEXT_PRIMARY} />
              </View>
            )}
          </View>
          <Pressable
            accessibilityRole="checkbox"
            aria-checked={isTicked}
            onPress={() => {
              tapFeedback();
              setIsTicked(!isTicked);
            }}
            style={styles.agreement}
          >
            <View style={[styles.tickBox, isTicked && styles.tickBoxTicked]}>
              {isTicked && <Check size={14} strokeWidth={3.5} color={TEXT_PRIMARY} />}
            </View>
            <Text
              maxFontSizeMultiplier={LARGEST_SCALE}
              // Android limits the letters alone, and would go on spreading the lines.
              style={[styles.agreementText, fontScale > LARGEST_SCALE && {lineHeight: undefined}]}
            >
              {CONSENT_AGREEMENT}
            </Text>
          </Pressable>
          <PillButton
            isDisabled={!canAccept}
            onPress={onAccept}
            frameStyle={styles.acceptFrame}
            style={[styles.accept, !canAccept && styles.acceptDisabled]}
          >
            <Text style={[styles.acceptText, !canAccept && styles.acceptTextDisabled]}>
              I understand
            </Text>
          </PillButton>
        </BottomSheet>
      </View>
      {/* Lies behind the sheet, but comes after it for keys and screen readers. */}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        onPress={onDismiss}
        style={styles.backdrop}
      />
    </Modal>
  );
}

/** Stays true after scrolling back up. A text that fits its box counts as read. */
function useReadToEnd() {
  const [hasScrolledToEnd, setHasScrolledToEnd] = useState(false);
  const [viewportHeight, setViewportHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const isMeasured = viewportHeight > 0 && contentHeight > 0;

  return {
    hasReadToEnd:
      hasScrolledToEnd || (isMeasured && isScrolledToEnd(0, viewportHeight, contentHeight)),
    scrollProps: {
      onLayout: ({nativeEvent}: LayoutChangeEvent) => setViewportHeight(nativeEvent.layout.height),
      onContentSizeChange: (_width: number, height: number) => setContentHeight(height),
      onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
        const {contentOffset, layoutMeasurement, contentSize} = nativeEvent;
        if (isScrolledToEnd(contentOffset.y, layoutMeasurement.height, contentSize.height)) {
          setHasScrolledToEnd(true);
        }
      },
    },
  };
}
