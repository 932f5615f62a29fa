import {useState} from 'react';
import {NO_CONNECTION} from '../../../base/apiRequest';
import {findSessionToken} from '../../../base/findSessionToken';
import {publishFloorPlan, restoreFloorPlan, uploadFloorPlan} from './floorPlanApi';
import {type FloorPlanFiles, pickFloorPlanFiles} from './floorPlanFiles';
import {
  type FloorPlanVersion,
  floorPlanSummary,
  publishFailedText,
  uploadFailedText,
} from './floorPlans';

const SIGN_IN_AGAIN_TEXT = 'Sign in again to import maps.';

type Upload = {
  files: FloorPlanFiles | null;
  names: string[];
  pickError: string;
  uploadError: string;
  problems: string[];
};

const NOTHING_PICKED: Upload = {
  files: null,
  names: [],
  pickError: '',
  uploadError: '',
  problems: [],
};

/** Changes one floor's plan on the backend, and reloads the list after all that may have done so. */
export function useFloorPlanActions(
  floorId: string,
  reload: () => Promise<FloorPlanVersion[] | null>,
) {
  const [picked, setPicked] = useState(NOTHING_PICKED);
  const [isUploading, setIsUploading] = useState(false);
  const [isPublishing, setIsPublishing] = useState(false);
  const [publishError, setPublishError] = useState('');
  const [publishedVersion, setPublishedVersion] = useState<number | null>(null);

  async function pick() {
    setPicked(before => ({...NOTHING_PICKED, files: before.files, names: before.names}));
    const result = await pickFloorPlanFiles();
    if (result.status === 'failed') setPicked({...NOTHING_PICKED, pickError: result.message});
    if (result.status === 'picked') {
      setPicked({...NOTHING_PICKED, files: result.files, names: result.fileNames});
    }
  }

  async function upload() {
    if (picked.files === null) return;
    setIsUploading(true);
    setPicked(before => ({...before, uploadError: '', problems: []}));
    const failure = await uploadAndCheck(picked.files);
    setIsUploading(false);
    setPicked(before => (failure ? {...before, ...failure} : NOTHING_PICKED));
  }

  async function uploadAndCheck(files: FloorPlanFiles) {
    const token = await findSessionToken();
    if (token === null) return {uploadError: SIGN_IN_AGAIN_TEXT};
    const {status, body} = await uploadFloorPlan(floorId, files, token);
    if (status === 200) setPublishedVersion(null);
    if (status === 200 || status === NO_CONNECTION) reload();
    if (status === 200) return null;
    return {uploadError: uploadFailedText(status), problems: body?.problems ?? []};
  }

  /** True when the floor has changed as asked. */
  async function changeVersion(kind: 'publish' | 'restore', version: number): Promise<boolean> {
    setIsPublishing(true);
    setPublishError('');
    const failure = await changeAndCheck(kind, version);
    setIsPublishing(false);
    setPublishError(failure);
    return failure === '';
  }

  async function changeAndCheck(kind: 'publish' | 'restore', version: number): Promise<string> {
    const token = await findSessionToken();
    if (token === null) return SIGN_IN_AGAIN_TEXT;
    const request = kind === 'publish' ? publishFloorPlan : restoreFloorPlan;
    const {status, body} = await request(floorId, version, token);
    if (status === 200 && body) {
      setPublishedVersion(body.version);
      reload();
      return '';
    }
    // The answer may have got lost, now or at an earlier try: the list shows what came of it.
    const isUnclear = status === 200 || status === 409 || status === NO_CONNECTION;
    const versions = isUnclear ? await reload() : null;
    if (versions && floorPlanSummary(floorId, versions).publishedVersion === version) {
      setPublishedVersion(version);
      return '';
    }
    return publishFailedText(status === 200 ? NO_CONNECTION : status);
  }

  return {
    pickedNames: picked.names,
    hasPickedFiles: picked.files !== null,
    pickError: picked.pickError,
    isUploading,
    uploadError: picked.uploadError,
    problems: picked.problems,
    isPublishing,
    publishError,
    publishedVersion,
    pick,
    upload,
    changeVersion,
    clearPublishError: () => setPublishError(''),
  };
}
