import {type AlertData, teamForAlert} from '../data/alertData';

// Responders picked for a team, as lists of ids in the order in which they are sent.

type Ids = readonly string[];

/** What somebody picked for a team, and what it was when they began. */
export type TeamChange = {
  openedIds: Ids;
  /** Picked for them: these are dropped when they are no responders any more. */
  suggestedIds: Ids;
  pickedIds: Ids;
};

/** Where picking an alert's team begins. An alert that has nobody starts with its floor's team. */
export function alertTeamStart(
  data: AlertData,
  alertId: string,
  floorId: string | null,
): TeamChange {
  const openedIds = teamForAlert(data, alertId).map(({id}) => id);
  const floorIds = knownResponderIds(floorTeamIds(data, floorId), data.responders);
  const suggestedIds = openedIds.length > 0 ? [] : floorIds;
  return {openedIds, suggestedIds, pickedIds: initialAlertPicks(openedIds, floorIds)};
}

export function floorTeamStart(data: AlertData, levelId: string): TeamChange {
  const openedIds = floorTeamIds(data, levelId);
  const pickedIds = knownResponderIds(openedIds, data.responders);
  return {openedIds, suggestedIds: [], pickedIds};
}

export const floorTeamIds = ({floorResponders}: AlertData, levelId: string | null): Ids =>
  floorResponders.get(levelId ?? '') ?? [];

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
