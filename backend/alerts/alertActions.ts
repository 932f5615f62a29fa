import type {AccountRecord} from '../accounts/accountState';
import type {EvacuationTimes} from './alertSchemas';
import type {Alert, CheckIn, TeamMember, Urgency} from './alertState';

// What students and staff do to an alert. Each notes a step, so that the timeline is complete.

export function answerSafe(alert: Alert, evacuation: EvacuationTimes | null, now: string) {
  // The phone sends its answer again when it got none; one "safe" is enough.
  if (alert.checkIn?.isSafe) return;
  alert.checkIn = answered(alert.checkIn, true, now);
  alert.evacuation = evacuation ?? alert.evacuation;
  alert.steps.push({kind: 'safe', at: now});
}

export function answerNeedsHelp(alert: Alert, urgency: Urgency, now: string) {
  alert.checkIn = answered(alert.checkIn, false, now);
  alert.urgency = urgency;
  alert.steps.push({kind: 'still-needs-help', at: now, urgency});
}

function answered(checkIn: CheckIn | null, isSafe: boolean, now: string): CheckIn {
  const isWaiting = checkIn !== null && checkIn.answeredAt === null;
  return {askedAt: isWaiting ? checkIn.askedAt : now, answeredAt: now, isSafe};
}

export function askIfSafe(alert: Alert, actor: AccountRecord, now: string) {
  alert.checkIn = {askedAt: now, answeredAt: null, isSafe: null};
  alert.steps.push({kind: 'asked', at: now, actorName: actor.displayName});
}

/** Makes these accounts the alert's team; those who were on it already keep their progress. */
export function setTeam(
  alert: Alert,
  responders: readonly AccountRecord[],
  actor: AccountRecord,
  now: string,
) {
  const actorName = actor.displayName;
  const before = alert.team;
  alert.team = responders.map(({id, displayName: name}) => {
    const member = before.find(({accountId}) => accountId === id);
    return member ?? newMember(id, name, false, now);
  });
  for (const {name} of before.filter(member => !alert.team.includes(member))) {
    alert.steps.push({kind: 'removed', at: now, actorName, responderName: name});
  }
  for (const {name} of alert.team.filter(member => !before.includes(member))) {
    alert.steps.push({kind: 'assigned', at: now, actorName, responderName: name});
  }
  if (alert.team.length === 0) alert.dispatch = null;
  else alert.dispatch ??= {at: now, byName: actorName};
}

/** The standing team of an alert's floor is sent to it without anybody's doing; nobody to themselves. */
export function sendFloorTeam(alert: Alert, floorTeam: readonly AccountRecord[], now: string) {
  const responders = floorTeam.filter(({id}) => id !== alert.reporterId);
  if (responders.length === 0) return;
  alert.team = responders.map(({id, displayName}) => newMember(id, displayName, true, now));
  alert.dispatch = {at: now, byName: null};
  for (const {name} of alert.team) {
    alert.steps.push({kind: 'assigned', at: now, responderName: name, fromFloor: true});
  }
}

const newMember = (
  accountId: string,
  name: string,
  fromFloor: boolean,
  assignedAt: string,
): TeamMember => ({accountId, name, fromFloor, assignedAt, onWayAt: null, arrivedAt: null});

export function markOnWay(alert: Alert, member: TeamMember, now: string) {
  if (member.onWayAt) return;
  member.onWayAt = now;
  alert.steps.push({kind: 'on-way', at: now, responderName: member.name});
}

export function markArrived(alert: Alert, member: TeamMember, now: string) {
  if (member.arrivedAt) return;
  member.arrivedAt = now;
  alert.steps.push({kind: 'arrived', at: now, responderName: member.name});
}

export function closeAlert(alert: Alert, actor: AccountRecord, notes: string, now: string) {
  alert.closing ??= {at: now, byName: actor.displayName, notes};
}
