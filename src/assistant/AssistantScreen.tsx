import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useRef, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useAuth} from '../account/AuthProvider';
import {useShouldReduceMotion} from '../base/preferences';
import {type RoomPoi, roomForAnswer} from '../building/roomDirectory';
import {isOffline} from '../platform/network/isOffline';
import {useNetworkState} from '../platform/network/reachability';
import type {UserStackParams} from '../routes';
import {WHITE} from '../ui/colorTokens';
import {ConfirmModal} from '../ui/sheets/ConfirmModal';
import {
  getAboveTabBarBottom,
  TAB_BAR_HORIZONTAL_MARGIN,
  TAB_BAR_MAX_WIDTH,
} from '../ui/tab-bar/tabBarGeometry';
import {useKeyboardLift} from '../ui/useKeyboardLift';
import {AskInput} from './AskInput';
import {AssistantEmptyState} from './AssistantEmptyState';
import {AssistantHeader, HEADER_HEIGHT} from './AssistantHeader';
import {CONTENT_MAX_WIDTH} from './assistantStyle';
import {NEW_CHAT_MESSAGE, NEW_CHAT_TITLE} from './assistantTexts';
import {ChatThread} from './ChatThread';
import {isEmergencyQuestion} from './emergencyQuestion';
import {NewChatButton} from './NewChatButton';
import {useAssistantChat} from './useAssistantChat';
import {useDailyQuestions} from './useDailyQuestions';

const KEYBOARD_GAP = 8;
const THREAD_END_GAP = 16;

/** Students ask where to go in their own words, and are led there. */
export function AssistantScreen() {
  const {top, bottom} = useSafeAreaInsets();
  const {accountId} = useAuth();
  const isOnline = !isOffline(useNetworkState());
  const isMotionReduced = useShouldReduceMotion();
  const {messages, isWaiting, ask, stop, clear} = useAssistantChat(accountId);
  const {questionsLeft, usedFraction, recordQuestion} = useDailyQuestions(accountId);
  const [question, setQuestion] = useState('');
  const [composerHeight, setComposerHeight] = useState(0);
  const [isNewChatAsked, setIsNewChatAsked] = useState(false);
  const screen = useRef<View>(null);
  const thread = useRef<ScrollView>(null);
  const keyboardLift = useKeyboardLift(screen);
  const cardActions = useCardActions();

  const send = (text: string) => {
    const asked = text.trim();
    if (asked === '' || questionsLeft === 0 || !ask(asked, isOnline)) return;
    if (isOnline && !isEmergencyQuestion(asked)) recordQuestion();
    setQuestion('');
  };

  const hasMessages = messages.length > 0;
  const composerBottom = Math.max(getAboveTabBarBottom(bottom), keyboardLift + KEYBOARD_GAP);
  return (
    <View ref={screen} style={[styles.screen, {paddingTop: top + 24}]}>
      {hasMessages && <AssistantHeader />}
      <ScrollView
        ref={thread}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={() => {
          if (hasMessages) thread.current?.scrollToEnd({animated: true});
        }}
        style={hasMessages && styles.underHeader}
        contentContainerStyle={[styles.column, hasMessages && styles.belowLogo]}
      >
        {hasMessages ? (
          <ChatThread
            messages={messages}
            isWaiting={isWaiting}
            isMotionReduced={isMotionReduced}
            {...cardActions}
          />
        ) : (
          <AssistantEmptyState onSelectPrompt={send} />
        )}
        {/* Not a padding: browsers don't tell when that grows, and the thread has to move along. */}
        <View style={{height: composerBottom + composerHeight + THREAD_END_GAP}} />
      </ScrollView>
      <View
        onLayout={({nativeEvent}) => setComposerHeight(nativeEvent.layout.height)}
        style={[styles.composer, {bottom: composerBottom}]}
      >
        <View style={styles.composerWidth}>
          {hasMessages && <NewChatButton onPress={() => setIsNewChatAsked(true)} />}
          <AskInput
            question={question}
            onChangeQuestion={setQuestion}
            onSend={() => send(question)}
            onStop={stop}
            isWaiting={isWaiting}
            questionsLeft={questionsLeft}
            usedFraction={usedFraction}
          />
        </View>
      </View>
      <ConfirmModal
        visible={isNewChatAsked}
        title={NEW_CHAT_TITLE}
        message={NEW_CHAT_MESSAGE}
        confirmText="New chat"
        cancelText="Keep chat"
        onConfirm={() => {
          clear();
          setIsNewChatAsked(false);
        }}
        onCancel={() => setIsNewChatAsked(false)}
      />
    </View>
  );
}

/** Where the buttons of the cards lead. */
function useCardActions() {
  const navigation = useNavigation<NativeStackNavigationProp<UserStackParams>>();
  const openMap = ({name, level}: RoomPoi, shouldRoute?: true) =>
    navigation.navigate('Map', {roomName: name, level, searchedAt: Date.now(), shouldRoute});
  return {
    onTakeMeThere({room}: {room: RoomPoi}) {
      openMap(room);
    },
    onEmergencyMode() {
      navigation.navigate('Emergency');
    },
    onNearestExit() {
      const exit = roomForAnswer('nearest:fire-exit');
      if (exit) openMap(exit, true);
    },
  };
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: WHITE},
  underHeader: {marginTop: -HEADER_HEIGHT},
  // Clear of the fade, which would grey the first question out.
  belowLogo: {paddingTop: HEADER_HEIGHT + 36},
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: CONTENT_MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: 20,
  },
  composer: {
    position: 'absolute',
    left: TAB_BAR_HORIZONTAL_MARGIN,
    right: TAB_BAR_HORIZONTAL_MARGIN,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  composerWidth: {
    width: '100%',
    maxWidth: TAB_BAR_MAX_WIDTH,
    gap: 12,
    pointerEvents: 'box-none',
  },
});
