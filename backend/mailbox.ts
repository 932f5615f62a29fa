import type {Clock} from './clock';

export type Mail = {to: string; about: string; code: string; sentAt: number};

/** Mail that a real backend would send: kept for tests and printed for people. */
export type Mailbox = {
  send: (mail: Omit<Mail, 'sentAt'>) => void;
  lastCodeFor: (email: string) => string | null;
  mails: readonly Mail[];
};

const MAX_MAILS = 1000;

export function createMailbox(clock: Clock, log: (line: string) => void): Mailbox {
  const mails: Mail[] = [];
  return {
    mails,
    send: mail => {
      mails.push({...mail, sentAt: clock.now()});
      if (mails.length > MAX_MAILS) mails.shift();
      log(`Mail to ${mail.to}: ${mail.code} is the code for ${mail.about}.`);
    },
    lastCodeFor: email =>
      mails.findLast(mail => mail.to.toLowerCase() === email.trim().toLowerCase())?.code ?? null,
  };
}
