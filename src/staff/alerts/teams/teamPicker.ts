import {createStore} from 'zustand/vanilla';
import {type TeamChange, togglePick} from '../rules/teamPicks';

type TeamPickerState = TeamChange & {
  /** The alert or the floor whose team is being picked; null while the sheet is closed. */
  teamOf: string | null;
  isSaving: boolean;
  errorText: string | null;
};

const CLOSED: TeamPickerState = {
  teamOf: null,
  openedIds: [],
  suggestedIds: [],
  pickedIds: [],
  isSaving: false,
  errorText: null,
};

const SAVE_FAILED_TEXT = "Couldn't save. Try again.";

/** Holds what is picked while a sheet is open, and saves it. Nothing changes during a save. */
export function createTeamPicker(save: (teamOf: string, change: TeamChange) => Promise<boolean>) {
  const store = createStore<TeamPickerState>(() => CLOSED);
  const {getState, setState} = store;
  return {
    store,
    open(teamOf: string, start: TeamChange) {
      if (!getState().isSaving) setState({...CLOSED, ...start, teamOf});
    },
    close() {
      if (!getState().isSaving) setState(CLOSED);
    },
    toggle(id: string) {
      const {isSaving, pickedIds} = getState();
      if (!isSaving) setState({pickedIds: togglePick(pickedIds, id)});
    },
    async save() {
      const {teamOf, isSaving, ...change} = getState();
      if (teamOf === null || isSaving) return;
      setState({isSaving: true, errorText: null});
      const isSaved = await save(teamOf, change);
      setState(isSaved ? CLOSED : {isSaving: false, errorText: SAVE_FAILED_TEXT});
    },
  };
}
