// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import {useLayoutEffect} from 'react';
import {expect, test, vi} from 'vitest';
import {adminAlertStore} from './adminAlertStore';
import type {AlertLoading} from './alertLoading';
import {useAlertLoading} from './useAlertLoading';

let isFocused = true;
vi.mock('@react-navigation/native', () => ({useIsFocused: () => isFocused}));

test('a screen that was covered for long comes back up to date', () => {
  const poll = (updatedAt: number) => adminAlertStore.setState({updatedAt});
  const drawn: AlertLoading[] = [];
  const draw = (now: number) => {
    const loading = useAlertLoading(now);
    useLayoutEffect(() => void drawn.push(loading));
  };

  poll(1e12);
  const {rerender} = renderHook(draw, {initialProps: 1e12});
  isFocused = false;
  rerender(1e12);
  poll(1e12 + 60_000);
  isFocused = true;
  rerender(1e12 + 60_000);

  expect(drawn.length).toBeGreaterThan(2);
  for (const loading of drawn) expect(loading).toEqual({state: 'loaded', staleSince: null});
});
