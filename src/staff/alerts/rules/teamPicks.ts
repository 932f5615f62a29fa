// Responders picked for a team, as lists of ids in the order in which they are sent.

type Ids = readonly string[];

export const togglePick = (picks: Ids, id: string): string[] =>
  picks.includes(id) ? picks.filter(pick => pick !== id) : [...picks, id];

export const isSameTeam = (a: Ids, b: Ids): boolean =>
  a.length === b.length && a.every(id => b.includes(id));

/** An alert without a team of its own starts with its floor's. */
export const initialAlertPicks = (teamIds: Ids, floorIds: Ids): Ids =>
  teamIds.length > 0 ? teamIds : floorIds;

/** Somebody must stay with an alert. */
export const canSaveAlertTeam = (teamIds: Ids, picks: Ids): boolean =>
  picks.length > 0 && !isSameTeam(teamIds, picks);

export const canSaveFloorTeam = (floorIds: Ids, picks: Ids): boolean =>
  !isSameTeam(floorIds, picks);

/**
 * The team as it is now, with what the picker's user changed since opening it. A save replaces the
 * whole team, so without this it would undo what a colleague did meanwhile.
 */
export function mergedPicks(current: Ids, opened: Ids, picks: Ids, locked: Ids = []): string[] {
  const stays = (id: string) => picks.includes(id) || !opened.includes(id) || locked.includes(id);
  const added = picks.filter(id => !opened.includes(id) && !current.includes(id));
  return [...current.filter(stays), ...added];
}

/** Leaves out who is no responder any more, unless nobody knows the responders yet. */
export const knownResponderIds = (ids: Ids, responders: readonly {id: string}[]): Ids =>
  responders.length === 0 ? ids : ids.filter(id => responders.some(known => known.id === id));
