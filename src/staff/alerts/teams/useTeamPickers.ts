import {useState} from 'react';
import {useStore} from 'zustand';
import {useAlertDataWithHistory} from '../data/adminAlertStore';
import {teamForAlert} from '../data/alertData';
import {useAdminAlertData} from '../data/useAdminAlertData';
import {
  alertTeamStart,
  canSaveAlertTeam,
  canSaveFloorTeam,
  floorTeamIds,
  floorTeamStart,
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

/** Picks who is sent to an alert. `floorId` is the alert's level; null where it isn't known. */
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
    open: () => picker.open(alertId, alertTeamStart(data, alertId, floorId)),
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
  const data = useAdminAlertData();
  const current = floorTeamIds(data, teamOf);
  const canSave = canSaveFloorTeam(current, mergedPicks(current, openedIds, pickedIds));
  return {
    levelId: teamOf,
    pickedIds,
    canSave,
    isSaving,
    errorText,
    open: levelId => picker.open(levelId, floorTeamStart(data, levelId)),
    close: picker.close,
    toggle: picker.toggle,
    save() {
      if (canSave) picker.save();
    },
  };
}
