import {useEffect, useRef, useState} from 'react';
import {browseQueryFor, type SearchResult, searchRooms} from './roomSearch';

export const SEARCH_DEBOUNCE_MILLISECONDS = 150;
export const BROWSE_SPINNER_MILLISECONDS = 400;

/** `query`: the text for which the results were found. */
type Found = {query: string; results: SearchResult[]};

const find = (query: string): Found => ({query, results: searchRooms(browseQueryFor(query))});

/** What stands in the search field, and what was found for it a moment after the last letter. */
export function useRoomQuery() {
  const [text, setText] = useState('');
  const [found, setFound] = useState<Found>({query: '', results: []});
  const [isBrowsing, setIsBrowsing] = useState(false);
  const searchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const browseTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(
    () => () => {
      clearTimeout(searchTimer.current);
      clearTimeout(browseTimer.current);
    },
    [],
  );

  const changeText = (next: string) => {
    setText(next);
    clearTimeout(searchTimer.current);
    searchTimer.current = setTimeout(() => setFound(find(next)), SEARCH_DEBOUNCE_MILLISECONDS);
  };

  const browse = (label: string) => {
    changeText(label);
    setFound(find(label));
    // The list changes at once; without a pause it would look as if nothing had happened.
    setIsBrowsing(true);
    clearTimeout(browseTimer.current);
    browseTimer.current = setTimeout(() => setIsBrowsing(false), BROWSE_SPINNER_MILLISECONDS);
  };

  const isSettling = found.results.length === 0 && text !== found.query;
  return {text, changeText, browse, results: found.results, isWaiting: isBrowsing || isSettling};
}
