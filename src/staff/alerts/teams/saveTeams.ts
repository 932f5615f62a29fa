import {findSessionToken} from '../../../base/findSessionToken';
import {
  consoleVisit,
  currentAlertData,
  RELOAD_TIMEOUT_MILLISECONDS,
  reloadAlertData,
  setAlertData,
  setFloorTeam,
} from '../data/adminAlertStore';
import {alertIndex, teamForAlert} from '../data/alertData';
import {withMockTeam} from '../data/mockAlertData';
import {runAlertAction} from '../data/runAlertAction';
import {fetchResponders, setAlertTeamOnServer, setFloorTeamOnServer} from '../data/staffAlertCalls';
import {isSameTeam, knownResponderIds, mergedPicks, type TeamChange} from '../rules/teamPicks';
import {floorMemberIds} from '../rules/teamTexts';

// A save replaces a team. Both saves read it anew first, so that they undo nobody else's changes.

export async function saveAlertTeam(alertId: string, change: TeamChange): Promise<boolean> {
  if (currentAlertData().isMock) {
    setAlertData(withMockTeam(currentAlertData(), alertId, change.pickedIds));
    return true;
  }
  const token = await findSessionToken();
  if (!token || !(await reloadAlertData(token))) return false;
  const data = currentAlertData();
  if (!alertIndex(data).alerts.has(alertId)) return false;
  const {openedIds, suggestedIds, pickedIds} = change;
  const suggested = knownResponderIds(suggestedIds, data.responders);
  const picks = pickedIds.filter(id => suggested.includes(id) || !suggestedIds.includes(id));
  const team = teamForAlert(data, alertId);
  const ids = mergedPicks(idsOf(team), openedIds, picks, floorMemberIds(team));
  if (ids.length === 0) return false;
  return runAlertAction(
    sessionToken => setAlertTeamOnServer(sessionToken, alertId, ids),
    reloaded => isSameTeam(idsOf(teamForAlert(reloaded, alertId)), ids),
  );
}

export async function saveFloorTeam(levelId: string, change: TeamChange): Promise<boolean> {
  if (currentAlertData().isMock) {
    setFloorTeam(levelId, change.pickedIds);
    return true;
  }
  const visit = consoleVisit();
  const token = await findSessionToken();
  const known = token && (await fetchResponders(token, RELOAD_TIMEOUT_MILLISECONDS));
  // Somebody else may be signed in by now.
  if (!known || visit !== consoleVisit()) return false;
  const current = known.floorResponders.get(levelId) ?? [];
  const ids = knownResponderIds(
    mergedPicks(current, change.openedIds, change.pickedIds),
    known.responders,
  );
  return runAlertAction(
    sessionToken => setFloorTeamOnServer(sessionToken, levelId, ids),
    ({floorResponders}) => isSameTeam(floorResponders.get(levelId) ?? [], ids),
    () => setFloorTeam(levelId, ids),
  );
}

const idsOf = (team: readonly {id: string}[]) => team.map(({id}) => id);
