import {expect, test} from 'vitest';
import type {RadioMapFloorsResponse} from './radioMapApi';
import {
  floorCards,
  offsetText,
  publishButtonText,
  publishConfirm,
  publishFailedText,
  uploaderText,
} from './radioMapFloorRules';
import {publishedFloorIds, restoreConfirm, versionRows} from './radioMapVersionRules';

const PUBLISHED_AT = '2026-03-07T04:00:00Z';
const A_SECOND_LATER = '2026-03-07T04:00:01Z';
const EARLIER = '2026-03-06T04:00:00Z';

const upload = (floorId: string, lastUploadedAt = EARLIER, deviceModel = 'Model 7') => ({
  floorId,
  deviceModel,
  pointCount: 1,
  lastUploaderName: 'Ada',
  uploaderCount: 1,
  lastUploadedAt,
});
const version = (floorId: string, restoredFrom: number | null = null) => ({
  floorId,
  version: 4,
  publishedAt: PUBLISHED_AT,
  publisherName: 'Ada',
  restoredFrom,
});

test.each<[string, Partial<RadioMapFloorsResponse>, string, string | null, string]>([
  ['never published', {versions: []}, 'Not published yet', null, 'Publish Floor 17'],
  ['published', {}, 'Published version 4', null, 'Published'],
  [
    'uploaded to at the same moment',
    {uploads: [upload('ORV-17', PUBLISHED_AT)]},
    'Published version 4',
    null,
    'Published',
  ],
  [
    'uploaded to a second later',
    {uploads: [upload('ORV-17'), upload('ORV-17', A_SECOND_LATER, 'Other')]},
    'New since version 4',
    null,
    'Publish Floor 17',
  ],
  [
    'robbed of a phone since',
    {trashChanges: [{floorId: 'ORV-17', lastChangedAt: A_SECOND_LATER}]},
    'New since version 4',
    null,
    'Publish Floor 17',
  ],
  [
    'back on an older version',
    {versions: [version('ORV-17', 2)]},
    'Published version 4',
    'Same as version 2',
    'Publish Floor 17',
  ],
])('a floor that was %s says so', (_, change, status, restored, button) => {
  const [card] = floorCards({
    uploads: [upload('ORV-17')],
    versions: [version('ORV-17')],
    ...change,
  });
  expect([card.statusText, card.restoredText, publishButtonText(card)]).toEqual([
    status,
    restored,
    button,
  ]);
});

test('the lowest floor comes first, the practice floor before all', () => {
  const ids = ['ORV-18', 'ORV-2', 'TEST', 'ORV-17'];
  const cards = floorCards({uploads: ids.map(id => upload(id)), versions: []});
  expect(cards.map(({title}) => title)).toEqual(['TEST', 'Floor 2', 'Floor 17', 'Floor 18']);
  expect(publishedFloorIds({uploads: [], versions: ids.map(id => version(id))})[1]).toBe('ORV-2');
  expect(publishConfirm(cards[3]).message).toBe('1 phone, first version');
});

test.each([
  [true, 3, 0, 'Reference'],
  [false, 0, 0, 'No shared points'],
  [false, 2, 1.25, '+1.3 dB'],
  [false, 2, -3, '-3.0 dB'],
  [false, 2, 0, '0.0 dB'],
])('offsets: reference %s, %d shared, %d dB: "%s"', (isReference, overlapPointCount, db, text) => {
  const offset = {deviceModel: 'A', isReference, overlapPointCount, offsetDb: db};
  expect(offsetText(offset)).toBe(text);
});

test.each([
  [null, 4, 'Unknown uploader'],
  ['Ada', 1, 'Ada'],
  ['Ada', 2, 'Ada and 1 other'],
  ['Ada', 4, 'Ada and 3 others'],
])('%s among %d uploaders reads "%s"', (lastUploaderName, uploaderCount, text) => {
  expect(uploaderText({lastUploaderName, uploaderCount})).toBe(text);
});

test('versions are dated, and picking an older one says what it becomes', () => {
  const [current, older] = versionRows([version('ORV-17', 2), version('ORV-17')]);
  expect(current).toMatchObject({isCurrent: true, restoredText: 'Same as version 2'});
  expect(older).toMatchObject({isCurrent: false, publishedByText: 'Ada, 7 Mar'});
  expect(restoreConfirm(3, 7).message).toBe(
    'It becomes version 8. Phones download it on their next check.',
  );
  expect(publishFailedText(409)).toBe('Publishing failed on the server. Try again in a minute.');
});
