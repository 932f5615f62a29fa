import {randomInt} from 'node:crypto';
import {type Clock, MINUTE} from '../clock';
import {Refusal} from '../endpoint';
import {createTryLimit} from '../tryLimit';

export type CodePurpose = 'verify-email' | 'reset-password' | 'change-password';

/** One-time codes: the newest one counts, for a while and for a few tries. */
export type Codes = {
  /** The new code, or null while the one just sent still has to do. */
  issue: (purpose: CodePurpose, email: string) => string | null;
  /** Refuses a code that is wrong, expired or tried too often. */
  check: (purpose: CodePurpose, email: string, code: string) => void;
  /** As `check`, and the code is spent. True for one that was spent a moment ago. */
  spend: (purpose: CodePurpose, email: string, code: string) => boolean;
};

type IssuedCode = {code: string; endsAt: number; nextFrom: number; isSpent: boolean};

const CODE_LIFETIME = 15 * MINUTE;
// The app offers "Resend" after 60 s, counted from its own tap. A slow first request and a quick
// second one arrive closer together than that, and the second must not go unanswered.
const RESEND_COOLDOWN = 50_000;
/** Browsers and phones send a request again by themselves when its connection breaks. */
export const SENT_AGAIN_WITHIN = MINUTE;
const MAX_WRONG_CODES = 5;
const MAX_SENT_CODES = 6;

export function createCodes(clock: Clock): Codes {
  const issued = new Map<string, IssuedCode>();
  const wrongCodes = createTryLimit(clock, MAX_WRONG_CODES);
  const sentCodes = createTryLimit(clock, MAX_SENT_CODES);

  const check: Codes['check'] = (purpose, email, code) => {
    const key = `${purpose} ${email}`;
    wrongCodes.refuseWhenSpent(key);
    const entry = issued.get(key);
    if (entry?.code === code && clock.now() < entry.endsAt) return;
    wrongCodes.count(key);
    throw new Refusal(400, 'wrong-code');
  };

  return {
    issue: (purpose, email) => {
      const key = `${purpose} ${email}`;
      wrongCodes.refuseWhenSpent(key);
      const previous = issued.get(key);
      if (previous && clock.now() < previous.nextFrom) return null;
      sentCodes.refuseWhenSpent(key);
      sentCodes.count(key);
      const code = String(randomInt(1_000_000)).padStart(6, '0');
      const now = clock.now();
      const nextFrom = now + RESEND_COOLDOWN;
      issued.set(key, {code, endsAt: now + CODE_LIFETIME, nextFrom, isSpent: false});
      return code;
    },
    check,
    spend: (purpose, email, code) => {
      check(purpose, email, code);
      const key = `${purpose} ${email}`;
      const {endsAt, isSpent} = issued.get(key)!;
      const lastAt = Math.min(endsAt, clock.now() + SENT_AGAIN_WITHIN);
      issued.set(key, {code, endsAt: lastAt, nextFrom: 0, isSpent: true});
      wrongCodes.forget(key);
      sentCodes.forget(key);
      return isSpent;
    },
  };
}
