import {useState} from 'react';
import {useStore} from 'zustand';
import {useAdminAlertData, useAlertDataWithHistory} from '../data/adminAlertStore';
import {teamForAlert} from '../data/alertData';
import {
  canSaveAlertTeam,
  canSaveFloorTeam,
  initialAlertPicks,
  knownResponderIds,
  mergedPicks,
} from '../rules/teamPicks';
import {floorMemberIds} from '../rules/teamTexts';
import {saveAlertTeam, saveFloorTeam} from './saveTeams';
import {createTeamPicker} from './teamPicker';

type TeamPicker = {
  pickedIds: readonly string[];
  canSave: boolean;
  isSaving: boolean;
  errorText: string | null;
  close: () => void;
  toggle: (id: string) => void;
  save: () => void;
};

export type AlertTeamPicker = TeamPicker & {
  isOpen: boolean;
  /** Members that came with the floor's team stay. */
  lockedIds: readonly string[];
  open: () => void;
};

/** Picks who is sent to an alert. `floorId` is the alert's level; null outside the building. */
export function useAlertTeamPicker(alertId: string, floorId: string | null): AlertTeamPicker {
  const [picker] = useState(() => createTeamPicker(saveAlertTeam));
  const {teamOf, openedIds, pickedIds, isSaving, errorText} = useStore(picker.store);
  const data = useAlertDataWithHistory();
  const team = teamForAlert(data, alertId);
  const teamIds = team.map(({id}) => id);
  const lockedIds = floorMemberIds(team);
  const canSave = canSaveAlertTeam(teamIds, mergedPicks(teamIds, openedIds, pickedIds, lockedIds));
  return {
    isOpen: teamOf !== null,
    pickedIds,
    lockedIds,
    canSave,
    isSaving,
    errorText,
    open() {
      const floorIds = data.floorResponders.get(floorId ?? '') ?? [];
      const suggestedIds = teamIds.length > 0 ? [] : knownResponderIds(floorIds, data.responders);
      const startIds = initialAlertPicks(teamIds, suggestedIds);
      picker.open(alertId, {openedIds: teamIds, suggestedIds, pickedIds: startIds});
    },
    close: picker.close,
    toggle(id) {
      if (!lockedIds.includes(id)) picker.toggle(id);
    },
    save() {
      if (canSave) picker.save();
    },
  };
}

export type FloorTeamPicker = TeamPicker & {
  /** The floor whose team is being picked; null while the sheet is closed. */
  levelId: string | null;
  open: (levelId: string) => void;
};

/** Picks a floor's standing team, which may be nobody. */
export function useFloorTeamPicker(): FloorTeamPicker {
  const [picker] = useState(() => createTeamPicker(saveFloorTeam));
  const {teamOf, openedIds, pickedIds, isSaving, errorText} = useStore(picker.store);
  const {floorResponders, responders} = useAdminAlertData();
  const teamOfFloor = (levelId: string | null) => floorResponders.get(levelId ?? '') ?? [];
  const current = teamOfFloor(teamOf);
  const canSave = canSaveFloorTeam(current, mergedPicks(current, openedIds, pickedIds));
  return {
    levelId: teamOf,
    pickedIds,
    canSave,
    isSaving,
    errorText,
    open(levelId) {
      const openedIds = teamOfFloor(levelId);
      const known = knownResponderIds(openedIds, responders);
      picker.open(levelId, {openedIds, suggestedIds: [], pickedIds: known});
    },
    close: picker.close,
    toggle: picker.toggle,
    save() {
      if (canSave) picker.save();
    },
  };
}
