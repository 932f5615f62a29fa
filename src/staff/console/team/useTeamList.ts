import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useRef, useState} from 'react';
import type {AccountRole} from '../../../account/roles';
import {NO_CONNECTION} from '../../../base/apiRequest';
import {findSessionToken} from '../../../base/findSessionToken';
import {useLoaded} from '../../kit/useLoaded';
import {
  changeRoleOnServer,
  loadTeamOnServer,
  ROLE_SAVE_FAILED_TEXT,
  searchTextFor,
  TEAM_LOAD_FAILED_TEXT,
  type TeamUser,
  withRoleChanged,
} from './teamApi';

const SEARCH_DELAY_MILLISECONDS = 400;

type Team = {users: TeamUser[]; searchedText: string};

async function loadTeam(sessionToken: string, searchedText: string): Promise<Team | null> {
  const users = await loadTeamOnServer(sessionToken, searchedText);
  return users && {users, searchedText};
}

/** The staff as the phone knows it, or the people found by a search. */
export function useTeamList() {
  const {value: team, isLoading, hasFailed, reload, change} = useLoaded(loadTeam);
  const [search, setSearch] = useState('');
  const [isSearch, setIsSearch] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const [saveError, setSaveError] = useState('');
  /** Of the newest load, answered or not: an answer under way belongs to no other text. */
  const askedText = useRef('');

  const load = useCallback(
    (text: string, isQuiet = false) => {
      askedText.current = text;
      setIsSearch(isQuiet);
      return reload(text);
    },
    [reload],
  );

  const effectiveText = searchTextFor(search);
  const latestText = useRef(effectiveText);
  latestText.current = effectiveText;
  const reloadAll = useCallback(() => {
    load(latestText.current);
  }, [load]);
  useFocusEffect(reloadAll);

  useEffect(() => {
    if (effectiveText === askedText.current) return;
    const timer = setTimeout(() => load(effectiveText, true), SEARCH_DELAY_MILLISECONDS);
    return () => clearTimeout(timer);
  }, [effectiveText, load]);

  async function changeRole(userId: string, role: AccountRole): Promise<boolean> {
    setSaveError('');
    setIsSaving(true);
    const token = await findSessionToken();
    const status = token === null ? null : await changeRoleOnServer(token, userId, role);
    setIsSaving(false);
    if (status === 200) {
      change(({users, searchedText}) => ({
        users: withRoleChanged(users, userId, role, searchedText !== ''),
        searchedText,
      }));
      return true;
    }
    setSaveError(ROLE_SAVE_FAILED_TEXT);
    // Without an answer the change may have been made all the same.
    if (status === NO_CONNECTION) {
      load(askedText.current, true).then(found => {
        const user = found?.users.find(({id}) => id === userId);
        if (found && (user?.role ?? 'student') === role) setSaveError('');
      });
    }
    return false;
  }

  return {
    users: team?.users ?? null,
    search,
    setSearch,
    /** Of the list held now. */
    searchedText: team?.searchedText ?? '',
    isLoading: isLoading && (!isSearch || team === null),
    isSearching: isLoading && isSearch,
    loadError: hasFailed ? TEAM_LOAD_FAILED_TEXT : '',
    isSaving,
    saveError,
    clearSaveError: () => setSaveError(''),
    reload: reloadAll,
    changeRole,
  };
}
