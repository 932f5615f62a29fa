import type {AccountRecord} from '../accounts/accountState';
import {Refusal} from '../endpoint';
import type {State} from '../state';

export const responderAccounts = ({accounts}: State): AccountRecord[] =>
  [...accounts.byId.values()].filter(({role}) => role === 'responder');

/** Who is sent to new alerts on a floor. Somebody who is no responder any more isn't. */
export const floorTeam = (state: State, floorId: string | null): AccountRecord[] =>
  (state.alerts.floorTeams.get(floorId ?? '') ?? []).flatMap(
    id => responderAccounts(state).find(account => account.id === id) ?? [],
  );

/** Accounts to send. Besides responders, `alsoKnownIds` are accepted: they were sent earlier. */
export function findResponders(
  state: State,
  ids: readonly string[],
  alsoKnownIds: readonly string[],
): AccountRecord[] {
  return [...new Set(ids)].map(id => {
    const account = state.accounts.byId.get(id);
    if (account && (account.role === 'responder' || alsoKnownIds.includes(id))) return account;
    throw new Refusal(404, 'unknown-responder');
  });
}
