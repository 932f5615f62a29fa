// @vitest-environment jsdom
import {NavigationContext} from '@react-navigation/native';
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {Text, TextInput} from 'react-native';
import {afterEach, expect, test, vi} from 'vitest';
import {onSystemBack} from '../../platform/system/systemBack';
import {Modal} from './Modal';
import {SteadyModal} from './SteadyModal';

// The library itself loads on phones and in browsers only.
vi.mock('@react-navigation/native', async () => {
  const {createContext} = await import('react');
  return {NavigationContext: createContext(undefined)};
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const goBack = () => window.dispatchEvent(new PopStateEvent('popstate'));

test('back reaches the topmost open window alone, also while one fades in or out', () => {
  const heard: string[] = [];
  const show = (...open: string[]) =>
    ['sheet', 'question'].map(name => (
      <Modal
        key={name}
        visible={open.includes(name)}
        animationType="fade"
        onRequestClose={() => heard.push(name)}
      />
    ));
  onSystemBack(() => heard.push('screen') > 0);

  // Nothing here ever ends a fade.
  const {rerender} = render(show('sheet'));
  rerender(show('sheet', 'question'));
  goBack();
  rerender(show('sheet'));
  goBack();
  rerender(show());
  goBack();
  expect(heard).toEqual(['question', 'sheet', 'screen']);
});

test('the latest opened window lies on top, and hears Escape while it fades in', () => {
  const heard: string[] = [];
  const show = (...open: string[]) =>
    ['question', 'sheet'].map(name => (
      <Modal
        key={name}
        visible={open.includes(name)}
        animationType={name === 'question' ? 'fade' : 'none'}
        onRequestClose={() => heard.push(name)}
      >
        <Text>{name}</Text>
      </Modal>
    ));
  const {rerender} = render(show());
  rerender(show('sheet'));
  rerender(show('sheet', 'question'));
  expect(document.body.textContent).toBe('sheetquestion');
  document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  expect(heard).toEqual(['question']);
});

test('a window goes with its screen when another covers it, and comes back as it was', () => {
  vi.useFakeTimers();
  const heard: string[] = [];
  const screenEvents = new EventTarget();
  const navigation = {
    addListener: (event: string, listener: () => void) => {
      screenEvents.addEventListener(event, listener);
      return () => screenEvents.removeEventListener(event, listener);
    },
  };
  const emit = (event: string) => act(() => void screenEvents.dispatchEvent(new Event(event)));
  const show = (...open: string[]) => (
    <NavigationContext value={navigation as never}>
      {['sheet', 'question'].map(name => (
        <SteadyModal
          key={name}
          visible={open.includes(name)}
          onRequestClose={() => heard.push(name)}
        >
          <TextInput aria-label={name} />
        </SteadyModal>
      ))}
    </NavigationContext>
  );
  const seen = () => screen.queryAllByRole('textbox').map(field => field.ariaLabel);
  onSystemBack(() => heard.push('screen') > 0);

  const {rerender} = render(show('sheet'));
  fireEvent.change(screen.getByLabelText('sheet'), {target: {value: 'new@brookvane.test'}});
  emit('blur');
  expect(seen()).toEqual([]);
  goBack();
  rerender(show('sheet', 'question'));
  expect(seen()).toEqual(['question']);
  goBack();
  rerender(show('sheet'));
  act(() => vi.advanceTimersByTime(500));
  const shields = () => screen.queryAllByTestId('touchShield').length;
  expect(shields()).toBe(0);
  emit('focus');
  // The extra tap of a thumb that closed the other screen.
  expect(shields()).toBeGreaterThan(0);
  expect(screen.getByRole('textbox', {name: 'sheet'})).toHaveProperty(
    'value',
    'new@brookvane.test',
  );
  goBack();
  expect(heard).toEqual(['screen', 'question', 'sheet']);

  emit('blur');
  rerender(show());
  emit('focus');
  expect(seen()).toEqual([]);
});
