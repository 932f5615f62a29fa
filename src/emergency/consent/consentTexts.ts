import {PRIVACY_CONTACT, PRIVACY_LAW} from '../../base/config';

export const EMERGENCY_NOTICE =
  'Holding sends your name, location and floor to KVU responders. Alerts are monitored daily, 7:00 am to 8:00 pm. This app helps but does not replace official procedures. In danger, follow official instructions and contact KVU Security.';

export const CONSENT_TITLE = 'Emergency alerts';

export const CONSENT_AGREEMENT = 'I have read and agree to how my data is used in an alert';

export const CONSENT_INTRO =
  'When you hold the emergency button and say how urgent it is, the app sends an alert so that KVU responders can find you and send help.';

type ConsentSection = {title: string} & ({text: string} | {bullets: string[]});

// Says what the app does, no more and no less: whoever changes what is sent changes this too.
export const CONSENT_SECTIONS: readonly ConsentSection[] = [
  {
    title: 'What the alert sends',
    bullets: [
      'Your account, if you are signed in, so that responders see your name. Signed out, no name is sent.',
      'How urgent you say it is.',
      'The last place and floor in the building that your phone knew when you raised the alert, and how exact they are.',
      'The time you raised it, and a random code for this phone that is used to show you updates.',
      "If you follow the map out and say you're safe: when you set off, which exit you reached, and when.",
    ],
  },
  {
    title: 'When your location is shared',
    text: 'Only with an alert, as listed above. Your position is worked out on your phone. The map and routes work without sending it anywhere, and nobody tracks you.',
  },
  {
    title: 'Who can see it',
    text: "The app's staff, in their console: administrators and the responder assigned to your floor.",
  },
  {
    title: 'No connection',
    text: "Without signal, the alert waits on your phone. It is sent once you're back online, marked with the time you first raised it. Then it leaves the waiting list; your alert history stays on this phone.",
  },
  {
    title: 'How long it is kept',
    text: 'Alerts are deleted after 30 days. After that, only an anonymous record remains, to measure response times: the time, the floor, the urgency and how fast it was handled. It has no name and no position.',
  },
  {
    title: 'Your rights',
    text: `You may see, correct or delete your data under ${PRIVACY_LAW}. Write to ${PRIVACY_CONTACT}.`,
  },
  {
    title: 'Important',
    text: "This app is an aid. It does not replace KVU's official emergency and evacuation procedures. Alerts are watched daily from 7:00 am to 8:00 pm. Outside these hours your alert is still sent, but it may not be seen before 7:00 am. In an emergency, follow official instructions and contact KVU Security directly.",
  },
];
