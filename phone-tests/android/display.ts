import {useEffect} from 'react';

// Stands in for expo-keep-awake.

let keepers = 0;

export function useKeepAwake() {
  useEffect(() => {
    keepers += 1;
    return () => {
      keepers -= 1;
    };
  }, []);
}

export const isDisplayKeptOn = () => keepers > 0;
