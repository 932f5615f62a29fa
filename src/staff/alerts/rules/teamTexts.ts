import {clockTime} from '../../../emergency/alerts/alertTexts';
import type {AlertTeamMember, Responder} from '../data/alertData';
import {instantOf} from './alertRanges';

export type TeamText = {title: string | null; detail: string | null};

/** An alert's team in short: a lone member's name, and how far they all are. */
export function alertTeamText(team: readonly AlertTeamMember[], isClosed: boolean): TeamText {
  if (team.length === 0) {
    return {title: isClosed ? 'No one was assigned' : 'No one assigned yet', detail: null};
  }
  return {title: team.length === 1 ? team[0]!.name : null, detail: teamProgress(team)};
}

function teamProgress(team: readonly AlertTeamMember[]): string {
  const arrived = team.filter(({arrivedAt}) => arrivedAt).length;
  const onWay = team.filter(({onWayAt, arrivedAt}) => onWayAt && !arrivedAt).length;
  const parts = [arrived > 0 && `${arrived} arrived`, onWay > 0 && `${onWay} on the way`];
  const earliest = team.reduce((first, member) =>
    instantOf(member.assignedAt) < instantOf(first.assignedAt) ? member : first,
  );
  return parts.filter(Boolean).join(', ') || `Assigned ${clockTime(earliest.assignedAt)}`;
}

export function memberProgressDetail(member: AlertTeamMember): string {
  const {assignedAt, onWayAt, arrivedAt, fromFloor} = member;
  const parts = [
    `${fromFloor ? 'Floor team, assigned' : 'Assigned'} ${clockTime(assignedAt)}`,
    onWayAt && `on the way ${clockTime(onWayAt)}`,
    arrivedAt && `arrived ${clockTime(arrivedAt)}`,
  ];
  return parts.filter(Boolean).join(', ');
}

/** Who is on an alert's team because of its floor. */
export const floorMemberIds = (team: readonly AlertTeamMember[]): string[] =>
  team.filter(({fromFloor}) => fromFloor).map(({id}) => id);

export type FloorTeamParts = {
  showAssign: boolean;
  showNoResponder: boolean;
  showPill: boolean;
  /** Of a lone member. */
  pillName: string | null;
  showAddButton: boolean;
};

/** What the card of a floor's standing team shows. */
export function floorTeamParts(team: readonly Responder[], mayAssign: boolean): FloorTeamParts {
  const isEmpty = team.length === 0;
  return {
    showAssign: isEmpty && mayAssign,
    showNoResponder: isEmpty && !mayAssign,
    showPill: !isEmpty,
    pillName: team.length === 1 ? team[0]!.name : null,
    showAddButton: !isEmpty && mayAssign,
  };
}
