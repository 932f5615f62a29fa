export const DAILY_QUESTION_LIMIT = 20;
export const MAX_QUESTION_LENGTH = 200;

export const DECLINE_TEXT = 'I can only help you find places inside Orvelane.';
export const OFFLINE_TEXT = 'The assistant needs internet. Search still works offline.';
export const UNREACHABLE_TEXT = "Couldn't reach the assistant. Try again, or use Search.";
export const ANSWER_LEAD = "Here's where you need to go.";

export const EMERGENCY_TITLE = 'Are you in an emergency?';
export const EMERGENCY_TEXT =
  'Emergency mode alerts the responders. Or go straight to the nearest exit.';
export const EMERGENCY_MODE_LABEL = 'Emergency mode';
export const NEAREST_EXIT_LABEL = 'Nearest exit';

export const NEW_CHAT_TITLE = 'Start a new chat?';
export const NEW_CHAT_MESSAGE =
  "This chat isn't saved anywhere. Starting a new one clears it from the screen.";

export const LIMIT_INFO_TITLE = 'Daily questions';
export const LIMIT_INFO_TEXT = `You get ${DAILY_QUESTION_LIMIT} questions a day. They reset at midnight.`;
export const LIMIT_INFO_BUTTON_LABEL = 'Got it';

export const SUGGESTED_PROMPTS = [
  'Where do I submit TOVA documents?',
  'Nearest restroom',
  'Where is the library?',
  'Nearest fire exit',
];

export const THINKING_WORDS = [
  'Wandering the halls',
  'Checking every floor',
  'Reading the floor plan',
  'Counting the stairs',
  'Peeking into rooms',
  'Riding the lift',
  'Following the signs',
  'Mulling it over',
  'Percolating',
];
