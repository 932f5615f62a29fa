import {createStore} from 'zustand/vanilla';
import {roomForAnswer} from '../building/roomDirectory';
import {resultForRoom, type SearchResult} from '../search/roomSearch';
import {DECLINE_TEXT, OFFLINE_TEXT, UNREACHABLE_TEXT} from './assistantTexts';
import {isEmergencyQuestion} from './emergencyQuestion';
import {type AssistantAnswer, resolveDestination} from './resolveDestination';

type MessageContent =
  | {kind: 'question'; text: string}
  | {kind: 'answer'; explanation: string | null; result: SearchResult}
  | {kind: 'emergency'}
  | {kind: 'notice'; text: string};

/** Ids are never given out twice, not even after a new chat: each message types itself out once. */
export type ChatMessage = {id: number} & MessageContent;

export type ConversationState = {messages: ChatMessage[]; isWaiting: boolean};

/** A chat with the assistant. It lives in memory alone. */
export function createConversation() {
  const store = createStore<ConversationState>(() => ({messages: [], isWaiting: false}));
  let lastId = 0;
  /** The question under way; the answer to any other belongs to nobody. */
  let asked: AbortController | null = null;

  function add(content: MessageContent) {
    lastId += 1;
    store.setState(({messages}) => ({messages: [...messages, {id: lastId, ...content}]}));
  }

  async function askBackend(question: string) {
    const asking = new AbortController();
    asked = asking;
    store.setState({isWaiting: true});
    const answer = await resolveDestination(question, asking.signal);
    if (asked !== asking) return;
    asked = null;
    store.setState({isWaiting: false});
    add(replyTo(answer));
  }

  /** Gives up the question under way. */
  function stop() {
    asked?.abort();
    asked = null;
    store.setState({isWaiting: false});
  }

  return {
    store,
    /** False while an earlier question waits for its answer; then nothing happens. */
    ask(text: string, isOnline: boolean): boolean {
      if (asked) return false;
      add({kind: 'question', text});
      if (isEmergencyQuestion(text)) add({kind: 'emergency'});
      else if (isOnline) void askBackend(text);
      else add({kind: 'notice', text: OFFLINE_TEXT});
      return true;
    },
    stop,
    clear() {
      stop();
      store.setState({messages: []});
    },
  };
}

function replyTo(answer: AssistantAnswer | null): MessageContent {
  if (answer === null) return {kind: 'notice', text: UNREACHABLE_TEXT};
  if (answer.kind === 'emergency') return {kind: 'emergency'};
  const room = answer.kind === 'room' ? roomForAnswer(answer.roomId) : null;
  if (answer.kind !== 'room' || !room) return {kind: 'notice', text: DECLINE_TEXT};
  return {kind: 'answer', explanation: answer.explanation, result: resultForRoom(room)};
}
