import {z} from 'zod';
import {roleLabelOf} from '../../../account/roleLabels';
import {apiRequest} from '../../../base/apiRequest';
import {dateAndTime} from '../../../emergency/alerts/alertTexts';

const text = z.string().nullish();

const eventSchema = z.object({
  /** Any kind that isn't an invite's is a change of role. */
  kind: z.string(),
  /** ISO-8601. */
  at: z.string(),
  email: text,
  role: text,
  actorName: text,
  personName: text,
  fromRole: text,
  toRole: text,
});

export type TeamHistoryEvent = z.infer<typeof eventSchema>;

/** An empty `detail` has no line. */
export type TeamHistoryRow = {key: string; title: string; detail: string; time: string};

export const HISTORY_LOAD_FAILED_TEXT =
  "Couldn't load the history. Check the connection and try again.";
export const HISTORY_EMPTY_TEXT = 'No invites or role changes yet';

export async function loadTeamHistoryOnServer(
  sessionToken: string,
): Promise<TeamHistoryEvent[] | null> {
  const schema = z.object({events: z.array(eventSchema)});
  const {status, body} = await apiRequest('/admin/invites/history', schema, {token: sessionToken});
  return status === 200 && body ? body.events : null;
}

export const historyRows = (events: readonly TeamHistoryEvent[]): TeamHistoryRow[] =>
  events.map(historyRowFor);

export function historyRowFor(event: TeamHistoryEvent, position: number): TeamHistoryRow {
  const [title, detail] = textsOf(event);
  const {kind, at} = event;
  return {key: `${kind}-${at}-${position}`, title, detail, time: dateAndTime(at)};
}

function textsOf(event: TeamHistoryEvent): [title: string, detail: string] {
  const {kind, personName, fromRole, toRole, actorName} = event;
  const email = event.email ?? '';
  const role = roleLabelOf(event.role);
  switch (kind) {
    case 'invite-sent':
      return [`Invited ${email}`, withActor(role, actorName)];
    case 'invite-accepted':
      return [`${personName ?? email} joined`, role];
    case 'invite-declined':
      return [`${email} declined`, role];
    case 'invite-revoked':
      return [`Invite to ${email} revoked`, withActor(role, actorName)];
    case 'invite-cancelled':
      return [`Invite to ${email} cancelled`, '5 wrong codes'];
    case 'invite-expired':
      return [`Invite to ${email} expired`, role];
    default:
      return [
        `${personName ?? 'Someone'}: ${roleLabelOf(fromRole)} → ${roleLabelOf(toRole)}`,
        withActor('', actorName),
      ];
  }
}

function withActor(detail: string, actorName: string | null | undefined): string {
  if (!actorName) return detail;
  return detail === '' ? `By ${actorName}` : `${detail}, by ${actorName}`;
}

export function historySheetState(
  isLoading: boolean,
  errorText: string,
  rowCount: number,
): 'loading' | 'error' | 'list' | 'empty' {
  if (isLoading) return 'loading';
  if (errorText !== '') return 'error';
  return rowCount > 0 ? 'list' : 'empty';
}
