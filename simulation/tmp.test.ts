import {test, vi} from 'vitest';
import {startLivePositionTrial} from './livePositionTrial';

vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
test('x', async () => {
  const t0 = performance.now();
  const t = startLivePositionTrial('a');
  const t1 = performance.now();
  for (let i = 0; i < 12; i++) {
    await t.clock.advance(5000);
    console.log(t.loop.current().liveState, t.judge(), t.fixes.length);
  }
  console.log('stand', performance.now() - t1, t1 - t0);
  const ms = t.person.walkTo('ORV-17-DOOR-001');
  console.log(ms);
  for (let i = 0; i < ms + 10000; i += 5000) {
    await t.clock.advance(5000);
    console.log(t.judge(), t.fixes.at(-1)?.accuracy);
  }
  console.log(t.loop.current().stepCounts, performance.now() - t1);
}, 60000);
