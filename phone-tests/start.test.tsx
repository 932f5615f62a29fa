import {afterAll, beforeAll, expect, test} from '@jest/globals';
import {MapView} from '@rnmapbox/maps';
import {configure, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {AppRegistry} from 'react-native';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {type RunningServer, startServer} from '../backend/server';

const STEP_MILLISECONDS = 60_000;
configure({asyncUtilTimeout: STEP_MILLISECONDS});

let backend: RunningServer;
const errors: unknown[] = [];

beforeAll(async () => {
  backend = await startServer();
  process.env.EXPO_PUBLIC_API_BASE_URL = `http://localhost:${backend.port}/api`;
  console.error = (...words) => errors.push(words);
  globalThis.reportError = error => errors.push(error);
});
afterAll(() => backend.close());

test(
  'from the first start to an alert, and out of the building on the map',
  async () => {
    await import('../src/app/entry');
    const {App} = await import('../src/app/App');
    expect(AppRegistry.getAppKeys()).toContain('BrookvaneMobile');
    render(<App />);
    fireEvent.changeText(screen.getByPlaceholderText('Email'), 'student@brookvane.test');
    fireEvent.changeText(screen.getByPlaceholderText('Password'), SAMPLE_PASSWORD);
    await press('Log In');

    await press('Open emergency egress');
    await readTerms();
    await press('I understand');
    fireEvent(await screen.findByLabelText(/^Hold for two seconds/), 'responderGrant');
    await pressUntil('Life in danger', () => screen.getByText('Alert sent'));
    expect([...backend.state.alerts.byId.values()]).toMatchObject([{urgency: 'red'}]);

    await pressUntil('Evacuate', () => screen.getByLabelText('Loading the map'));
    const map = await layOutMap();
    // This build has no key for the streets.
    expect(JSON.parse(map.props.styleURL)).toMatchObject({sources: {grounds: {}}});
    fireEvent(map, 'mapChange', {nativeEvent: {type: 'DidFinishLoadingMap', payload: {}}});
    await waitFor(() => expect(screen.queryByLabelText('Loading the map')).toBeNull());
    await press('Switch to 3D');
    await screen.findByRole('button', {name: 'Switch to 2D'});
    expect(errors).toEqual([]);
  },
  3 * STEP_MILLISECONDS,
);

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', {name}));

/** Buttons of an emergency overlook a finger that was there before them. */
const pressUntil = (name: string, isDone: () => unknown) =>
  waitFor(() => {
    const button = screen.queryByRole('button', {name});
    if (button) fireEvent.press(button);
    isDone();
  });

async function readTerms() {
  fireEvent.scroll(await screen.findByText(/^This app is an aid/), {
    nativeEvent: {
      contentOffset: {y: 900},
      layoutMeasurement: {height: 300},
      contentSize: {height: 1200},
    },
  });
  fireEvent.press(screen.getByRole('checkbox'));
}

/** The map library draws nothing before it knows its size, which only a phone tells. */
async function layOutMap() {
  const [, frame] = (await waitFor(() => screen.UNSAFE_getByType(MapView))).findAll(() => true);
  fireEvent(frame, 'layout', {nativeEvent: {layout: {width: 400, height: 800}}});
  return screen.UNSAFE_getByType('RNMBXMapView' as never);
}
