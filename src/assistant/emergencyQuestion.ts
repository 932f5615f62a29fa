/** Places and drills that people ask about in peace. */
const NON_EMERGENCY_PHRASES = [
  'fire exit',
  'fire exits',
  'fire drill',
  'fire extinguisher',
  'fire extinguishers',
];

const EMERGENCY_WORDS = [
  'emergency',
  'fire',
  'smoke',
  'earthquake',
  'injured',
  'bleeding',
  'collapsed',
  'unconscious',
  'sunog',
  'lindol',
];

/** Whether the question sounds like an emergency: help must not wait for an answer from afar. */
export function isEmergencyQuestion(text: string): boolean {
  let remaining = text.toLowerCase();
  for (const phrase of NON_EMERGENCY_PHRASES) remaining = remaining.replaceAll(phrase, ' ');
  return remaining.split(/[^a-z]+/).some(word => EMERGENCY_WORDS.includes(word));
}
