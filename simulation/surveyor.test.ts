import {expect, test} from 'vitest';
import {publishRadioMap} from '../backend/radio-maps/publishRadioMap';
import {addReferencePoint} from '../src/positioning/recordings/referencePoints';
import {clearSession} from '../src/positioning/recordings/surveySession';
import {requestWifiScanPermissions} from '../src/positioning/scans/wifiScanSupport';
import {floorBatchUploads} from '../src/survey/uploads/surveyUpload';
import {findSpot, positionOf} from './building';
import {DEFAULT_SEED} from './radio';
import {surveyFloor} from './surveyor';

test('publishing finds out how much worse a phone hears', async () => {
  await requestWifiScanPermissions();
  for (const spot of ['ORV-17-CORR-004', 'ORV-17-CORR-006'])
    addReferencePoint('ORV-17', positionOf(findSpot(spot)));
  const surveyWith = async (deviceModel: string, hearingDb: number) => {
    expect(await surveyFloor(17, DEFAULT_SEED, hearingDb)).toBe(8);
    const uploader = {uploaderId: deviceModel, uploaderName: deviceModel};
    const uploads = floorBatchUploads('ORV-17', deviceModel).map(body => ({
      ...body(),
      ...uploader,
    }));
    await clearSession('ORV-17');
    return uploads;
  };
  const uploads = [...(await surveyWith('Good', 0)), ...(await surveyWith('Bad', -5))];
  const [good, bad] = publishRadioMap(uploads).deviceOffsets;
  expect(good.isReference).toBe(true);
  expect(bad.overlapPointCount).toBe(2);
  expect(Math.abs(bad.offsetDb + 5)).toBeLessThan(1);
});
