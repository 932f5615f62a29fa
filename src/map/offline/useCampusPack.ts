/*
 * Turns the stored pack and its downloads into React state. The status is read on mount and again
 * after each download or deletion, whether it succeeded or failed, so it follows what the phone
 * holds. Progress lives apart from it and exists only during a download.
 */
import {useCallback, useEffect, useState} from 'react';
import {
  type CampusPackStatus,
  deleteCampusPack,
  downloadCampusPack,
  getCampusPackStatus,
} from './campusPack';

const NOTHING_YET: CampusPackStatus = {percentage: 0, megabytes: 0};

/** What went wrong, and what the phone says about it. */
export type PackFailure = {action: 'download' | 'delete'; message: string};

/** The campus's outdoor map as it is on the phone, and what the user does with it. */
export function useCampusPack() {
  const [status, setStatus] = useState<CampusPackStatus | null>(null);
  const [isLoading, setIsLoading] = useState(true);
  /** Null while no download was started here. */
  const [progress, setProgress] = useState<CampusPackStatus | null>(null);
  const [isDeleting, setIsDeleting] = useState(false);
  const [failure, setFailure] = useState<PackFailure | null>(null);

  // A status that can't be read counts as no map, so this never rejects.
  const refresh = useCallback(async () => {
    setIsLoading(true);
    setStatus(await getCampusPackStatus().catch(() => null));
    setIsLoading(false);
  }, []);

  useEffect(() => {
    refresh();
  }, [refresh]);

  const endWith = (action: PackFailure['action'], message: string) => {
    setFailure({action, message});
    return refresh();
  };

  const download = () => {
    const end = () => setProgress(null);
    const fail = (message: string) => {
      end();
      endWith('download', message);
    };
    setFailure(null);
    // Starts from the stored part, so a download resumed at 60 percent doesn't show 0 first.
    setProgress(status ?? NOTHING_YET);
    downloadCampusPack({
      onProgress: (percentage, megabytes) => setProgress({percentage, megabytes}),
      // Progress goes only once the new status is in; otherwise the old one would show for a
      // moment.
      onDone: () => refresh().then(end),
      onError: fail,
    }).catch((refusal: Error) => fail(refusal.message));
  };

  // Never rejects: a refusal ends up in `failure`, and callers can simply await it.
  const remove = async () => {
    setFailure(null);
    setIsDeleting(true);
    try {
      await deleteCampusPack();
      await refresh();
    } catch (refusal) {
      await endWith('delete', (refusal as Error).message);
    } finally {
      setIsDeleting(false);
    }
  };

  return {
    status,
    isLoading,
    progress,
    isDeleting,
    failure,
    download,
    remove,
    dropFailure: () => setFailure(null),
  };
}
