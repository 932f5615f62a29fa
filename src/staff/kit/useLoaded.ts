import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef, useState} from 'react';
import {findSessionToken} from '../../base/findSessionToken';

/** Gives null when the backend couldn't or wouldn't tell. */
type Load<T, Args extends unknown[]> = (sessionToken: string, ...args: Args) => Promise<T | null>;

type Loaded<T> = {value: T | null; isLoading: boolean; hasFailed: boolean};

/**
 * What a screen holds of the backend's data. The newest load counts, whichever answer comes last,
 * and one that fails leaves what was there. `load` must stay the same function.
 */
export function useLoaded<T, Args extends unknown[] = []>(
  load: Load<T, Args>,
  {startsLoading = true} = {},
) {
  const [loaded, setLoaded] = useState<Loaded<T>>({
    value: null,
    isLoading: startsLoading,
    hasFailed: false,
  });
  const newestLoad = useRef(0);
  /** Made since the newest load began: its answer may not know of them. */
  const edits = useRef<((value: T) => T)[]>([]);

  const reload = useCallback(
    async (...args: Args): Promise<T | null> => {
      newestLoad.current += 1;
      const thisLoad = newestLoad.current;
      edits.current = [];
      setLoaded(before => ({...before, isLoading: true, hasFailed: false}));
      const token = await findSessionToken();
      let value: T | null = token === null ? null : await load(token, ...args);
      if (thisLoad === newestLoad.current) {
        for (const edit of edits.current) value = value === null ? null : edit(value);
        setLoaded(before => ({
          value: value ?? before.value,
          isLoading: false,
          hasFailed: value === null,
        }));
      }
      return value;
    },
    [load],
  );

  /** For what the backend has just agreed to. */
  const change = useCallback((edit: (value: T) => T) => {
    edits.current.push(edit);
    setLoaded(before => ({...before, value: before.value === null ? null : edit(before.value)}));
  }, []);

  return {...loaded, reload, change};
}

/** Loads whenever the user comes to the screen. */
export function useLoadedOnFocus<T>(load: Load<T, []>) {
  const loaded = useLoaded(load);
  const {reload} = loaded;
  useFocusEffect(
    useCallback(() => {
      reload();
    }, [reload]),
  );
  return loaded;
}
