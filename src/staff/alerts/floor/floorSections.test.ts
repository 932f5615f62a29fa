import {expect, test} from 'vitest';
import {NO_ALERT_DATA} from '../data/alertData';
import {getFloorAlertRows} from '../rules/alertRows';
import {floorSections} from './floorSections';

const NOON = new Date(2026, 2, 2, 12).getTime();

test('the newest alert leads a floor, unless a filter chooses among them', () => {
  const alert = (id: string, urgency: 'red' | 'yellow', hour: number) => ({
    id,
    urgency,
    raisedAt: new Date(2026, 2, 2, hour).toISOString(),
    userId: '',
    at: [0, 0] as [number, number],
    floorId: '18',
    positionAccuracy: 3,
    nearestExitNodeId: null,
    delivery: 'sent' as const,
  });
  const alerts = [alert('a', 'red', 7), alert('b', 'yellow', 10), alert('c', 'red', 10)];
  const rows = getFloorAlertRows({...NO_ALERT_DATA, alerts}, '18');
  const listed = (filter: 'all' | 'red') =>
    floorSections(rows, filter, 'today', NOON).map(section =>
      [section.title, ...section.rows.map(row => row.alert.id)].join(' '),
    );
  expect(listed('all')).toEqual(['Latest c', '9 am – 12 pm b', '6 am – 9 am a']);
  expect(listed('red')).toEqual(['9 am – 12 pm c', '6 am – 9 am a']);
});
