import {beforeEach, expect, test, vi} from 'vitest';
import {resolveQuestion} from '../../backend/assistant/resolveQuestion';
import {roomForAnswer} from '../building/roomDirectory';
import {DECLINE_TEXT, OFFLINE_TEXT, SUGGESTED_PROMPTS, UNREACHABLE_TEXT} from './assistantTexts';
import {createConversation} from './conversation';
import {isEmergencyQuestion} from './emergencyQuestion';

test.each([
  ['Nearest fire exit', false],
  ['When is the fire drill?', false],
  ['firefighter', false],
  ['FIRE!', true],
  ['smoke-free', true],
  ['emergency exit', true],
  ['Is there a fire near the fire exit?', true],
])('%j is an emergency: %s', (text, isEmergency) =>
  expect(isEmergencyQuestion(text)).toBe(isEmergency),
);

/** The backend's answers, given one by one by the test. */
const answers: ((answer: Response | Error) => void)[] = [];
const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), {status});

beforeEach(() => {
  answers.length = 0;
  vi.stubGlobal(
    'fetch',
    () =>
      new Promise((resolve, reject) => {
        answers.push(answer => (answer instanceof Error ? reject(answer) : resolve(answer)));
      }),
  );
  return () => {
    vi.unstubAllGlobals();
    vi.useRealTimers();
  };
});

const settled = () => new Promise(resolve => setTimeout(resolve, 5));
const library = resolveQuestion('library') as {kind: 'room'; roomId: string};

test.each<[string, unknown, number, object]>([
  ['a room', {...library, explanation: 'Books.'}, 200, {kind: 'answer', explanation: 'Books.'}],
  ['an odd explanation', {...library, explanation: {}}, 200, {kind: 'answer', explanation: null}],
  ['an unknown room', {kind: 'room', roomId: 'X'}, 200, {kind: 'notice', text: DECLINE_TEXT}],
  ['no room id', {kind: 'room', roomId: 4}, 200, {kind: 'notice', text: UNREACHABLE_TEXT}],
  ['an emergency', {kind: 'emergency'}, 200, {kind: 'emergency'}],
  ['no kind', {}, 200, {kind: 'notice', text: DECLINE_TEXT}],
  ['anything else', {kind: 'poem'}, 200, {kind: 'notice', text: DECLINE_TEXT}],
  ['a failure', {kind: 'emergency'}, 500, {kind: 'notice', text: UNREACHABLE_TEXT}],
])('%s ends the question', async (_, body, status, reply) => {
  const {store, ask} = createConversation();
  expect(ask('Where?', true)).toBe(true);
  expect(ask('And now?', true)).toBe(false);
  answers[0](json(body, status));
  await settled();
  const {messages, isWaiting} = store.getState();
  expect(isWaiting).toBe(false);
  expect(messages).toHaveLength(2);
  expect(messages[1]).toMatchObject(reply);
});

test.each(['stop', 'clear'] as const)('after "%s" a late answer belongs to nobody', async end => {
  const conversation = createConversation();
  const {store, ask} = conversation;
  ask('Where?', true);
  conversation[end]();
  expect(store.getState().isWaiting).toBe(false);
  expect(ask('Where else?', true)).toBe(true);
  answers[0](json({kind: 'emergency'}));
  await settled();
  expect(store.getState().messages.at(-1)).toMatchObject({kind: 'question', text: 'Where else?'});
  expect(store.getState().isWaiting).toBe(true);
});

test('a silent assistant is given up after 15 s', async () => {
  vi.useFakeTimers();
  const {store, ask} = createConversation();
  ask('Where?', true);
  await vi.advanceTimersByTimeAsync(14_999);
  expect(store.getState().isWaiting).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(store.getState().messages.at(-1)).toMatchObject({text: UNREACHABLE_TEXT});
});

test('without internet, and in an emergency, nothing is sent', () => {
  const {store, ask} = createConversation();
  ask('Where?', false);
  ask('There is smoke', true);
  expect(answers).toHaveLength(0);
  const kinds = store.getState().messages.map(message => message.kind);
  expect(kinds).toEqual(['question', 'notice', 'question', 'emergency']);
  expect(store.getState().messages[1]).toMatchObject({text: OFFLINE_TEXT});
});

test('the local backend answers what the app suggests, and hears who is in danger', () => {
  const rooms = SUGGESTED_PROMPTS.map(prompt => {
    const answer = resolveQuestion(prompt);
    return answer.kind === 'room' && roomForAnswer(answer.roomId)?.category;
  });
  expect(rooms).toEqual(['office', 'washroom', 'library', 'fire-exit']);
  const calls = ['I am trapped', 'Call an ambulance', 'Help me find a way out'];
  for (const call of [...calls, 'Help me get to the exit', 'I need help getting to an exit']) {
    expect(resolveQuestion(call)).toEqual({kind: 'emergency'});
  }
});

test.each([
  ['Nearest female cr', '1F Female Washroom 1'],
  ['nearest womens restroom', '1F Female Washroom 1'],
  ['nearest comfort room', '1F Male Washroom 1'],
  ['room 1804?', 'Computer Lab 4'],
  ['nearest room 1804', 'Computer Lab 4'],
  ['How do I get to the library?', 'Quillmere AI Library'],
  ['Can you help me find the library?', 'Quillmere AI Library'],
  ['Could you please help me find the library?', 'Quillmere AI Library'],
  ['Write me a poem about rain', undefined],
  ['where can i eat', undefined],
  ['what can you do', undefined],
  ['who won the game', undefined],
])('asked %j, the local backend names %s', (question, name) => {
  const answer = resolveQuestion(question);
  expect(answer.kind === 'room' ? roomForAnswer(answer.roomId)?.name : undefined).toBe(name);
});
