import {afterAll, beforeAll, expect, test} from '@jest/globals';
import {act, configure, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {AppRegistry} from 'react-native';
import {SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {type RunningServer, startServer} from '../backend/server';
import {createWorld} from '../simulation/world';
import {realClock} from '../simulation/worldClock';
import {simulatedPhone} from '../src/platform/sensors/simulatedPhone';
import {lastKnownPosition} from '../src/positioning/lastKnownPosition';
import {isDisplayKeptOn, replaceWindow} from './android/display';
import {givesWayToKeyboard} from './android/keyboard';
import {network} from './android/network';
import {
  drawMap,
  expectAllLayersInPlace,
  layOutMap,
  nativeMap,
  press,
  pressUntil,
  tapRoom,
} from './hands';

// One phone, from its first start on: each test opens the app anew, with what the last one left on it.

const STEP_MILLISECONDS = 60_000;
const TEST_MILLISECONDS = 3 * STEP_MILLISECONDS;
configure({asyncUtilTimeout: STEP_MILLISECONDS});

let backend: RunningServer;
let App: typeof import('../src/app/App').App;

beforeAll(async () => {
  backend = await startServer();
  process.env.EXPO_PUBLIC_API_BASE_URL = `http://localhost:${backend.port}/api`;
  simulatedPhone.world = createWorld('phone', realClock).phone;
  await import('../src/app/entry');
  ({App} = await import('../src/app/App'));
}, TEST_MILLISECONDS);
afterAll(() => backend.close());

test(
  'a student signs in and follows one route after another, in 2D and 3D',
  async () => {
    expect(AppRegistry.getAppKeys()).toContain('BrookvaneMobile');
    render(<App />);
    await signIn('student');
    await press('AI');
    const question = await screen.findByPlaceholderText('Ask about the building');
    expect(givesWayToKeyboard(question)).toBe(true);
    // Told a number of lines, Android's field doesn't grow with its text.
    expect(question.props.numberOfLines).toBeUndefined();
    await press('Search');
    const room = await screen.findByPlaceholderText('Room, office or exit');
    expect(givesWayToKeyboard(room)).toBe(true);
    await press('MapTab');
    await layOutMap();
    // This build has no key for the streets.
    expect(JSON.parse(nativeMap().props.styleURL)).toMatchObject({sources: {grounds: {}}});
    await press('Allow');
    await screen.findByText('Show where you are on the map?');
    await press('Allow');
    await drawMap();
    expectAllLayersInPlace();

    for (const name of ['Room 1708', 'Room 1713']) {
      await tapRoom(name, 17);
      await press('Route');
      await press(/^Start/);
      await waitFor(() => expect(isDisplayKeptOn()).toBe(true));
      await press('Switch to 3D');
      await press('Switch to 2D');
      await press('End route');
      await press('End route');
      await waitFor(() => expect(isDisplayKeptOn()).toBe(false));
    }
    await waitFor(() => expect(lastKnownPosition()?.floorId).toBe('ORV-17'));
    await press('Floor 18');
    await press('Floor 17');
    expectAllLayersInPlace();
  },
  TEST_MILLISECONDS,
);

test(
  'a student without signal calls for help and is led out, in a window made anew, too',
  async () => {
    render(<App />);
    await press('Open emergency egress');
    await readTerms();
    await press('I understand');
    act(() => network.setState({isConnected: false}));
    fireEvent(await screen.findByLabelText(/^Hold for two seconds/), 'responderGrant');
    await pressUntil('Life in danger', () => screen.getByText('Alert saved'));
    act(() => network.setState({isConnected: true}));
    await screen.findByText('Alert sent');
    expect([...backend.state.alerts.byId.values()]).toMatchObject([
      {urgency: 'red', floorId: 'ORV-17'},
    ]);

    await pressUntil('Evacuate', () => screen.getByLabelText('Loading the map'));
    await layOutMap();
    await drawMap();
    await waitFor(() => expect(isDisplayKeptOn()).toBe(true));
    await press('Switch to 3D');
    await screen.findByRole('button', {name: 'Switch to 2D'});
    expectAllLayersInPlace();

    await replaceWindow(screen.unmount);
    expect(isDisplayKeptOn()).toBe(false);
    render(<App />);
    await press(/^Emergency mode/);
    await press('Back to route');
    await layOutMap();
    await drawMap();
    await waitFor(() => expect(isDisplayKeptOn()).toBe(true));
  },
  TEST_MILLISECONDS,
);

test(
  'who is safe again hands the phone to a super admin, who sends a responder',
  async () => {
    render(<App />);
    await press(/^Emergency mode/);
    await press('Are you safe?');
    await pressUntil("I'm safe", () => expect(screen.queryByText("I'm safe")).toBeNull());
    await press('User');
    await press('Log Out');
    await press('Log out');

    await signIn('super');
    await press('Account');
    await press('Team');
    expect(givesWayToKeyboard(await screen.findByPlaceholderText('Name or email'))).toBe(true);
    await press('Back');
    await press(/^Alerts/);
    fireEvent.press(await screen.findByText('Floor 17, alone'));
    await press('Assign');
    fireEvent.press(await screen.findByRole('checkbox', {name: /Tomas Reyes/}));
    await press('Done');
    await screen.findByText('Responders assigned');
    await press('Show on map');
    await layOutMap();
    await drawMap();
    await press('Switch to 3D');
    await screen.findByRole('button', {name: 'Switch to 2D'});
    for (let times = 0; times < 2; times++) fireEvent.press(screen.getByLabelText('Flat names'));
    expectAllLayersInPlace();
  },
  TEST_MILLISECONDS,
);

async function signIn(role: 'student' | 'super') {
  fireEvent.changeText(await screen.findByPlaceholderText('Email'), `${role}@brookvane.test`);
  fireEvent.changeText(screen.getByPlaceholderText('Password'), SAMPLE_PASSWORD);
  await press('Log In');
}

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
