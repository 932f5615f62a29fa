import type {AlertRecord} from '../alertRecord';
import type {Urgency} from '../urgencies';

/** A request that the phone has made and that waits for its fate. */
export type ModelRequest = {
  path: string;
  // biome-ignore lint/suspicious/noExplicitAny: a body as it was sent
  body: any;
  token: string | null;
  answer: (status: number, body?: unknown, isRedirected?: boolean) => void;
  /** The connection breaks. */
  fail: () => void;
};

type ModelAlert = {
  record: AlertRecord;
  token: string | null;
  urgency: Urgency;
  isSafe: boolean;
  /** Responders once heard that the student is safe. */
  wasSafe: boolean;
  isClosed: boolean;
};

/** What the backend promises about alerts, in its shortest form. */
export function createBackendModel() {
  /** In the order in which they arrived. */
  const alerts = new Map<string, ModelAlert>();
  return {
    alerts,
    /** Does what a request asks for and gives the status of the answer. */
    carryOut({path, body, token}: ModelRequest): number {
      const [, , alertId, action] = path.split('/');
      if (!action) {
        if (alerts.has(body.id)) return 200;
        const {urgency} = body;
        const news = {isSafe: false, wasSafe: false, isClosed: false};
        alerts.set(body.id, {record: body, token, urgency, ...news});
        return 201;
      }
      const alert = alerts.get(alertId);
      if (!alert) return 404;
      if (action === 'status') return 200;
      if (alert.isClosed) return 409;
      if (action === 'check-in') Object.assign(alert, {isSafe: true, wasSafe: true});
      else Object.assign(alert, {isSafe: false, urgency: body.urgency});
      return 200;
    },
    statusOf(path: string) {
      const time = new Date().toISOString();
      const isClosed = alerts.get(path.split('/')[2])?.isClosed;
      return {status: isClosed ? 'closed' : 'open', closedAt: isClosed ? time : null};
    },
  };
}
