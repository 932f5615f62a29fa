import {expect, test} from 'vitest';
import {backendAddress} from './backendAddress';

const PHONE = {setting: undefined, pageOrigin: undefined, isDevelopment: false};

test.each([
  ['a built-in address', {...PHONE, setting: 'https://api.test/'}, 'https://api.test'],
  ['the page it came from', {...PHONE, pageOrigin: 'https://app.test'}, 'https://app.test/api'],
  [
    'a page on this machine',
    {...PHONE, pageOrigin: 'http://localhost:8080'},
    'http://localhost:8080/api',
  ],
  [
    'a page on this machine, whatever phones use',
    {...PHONE, setting: 'https://api.test', pageOrigin: 'http://localhost:8080'},
    'http://localhost:8080/api',
  ],
  [
    'a page on the same network',
    {...PHONE, pageOrigin: 'http://192.168.1.7:8080'},
    'http://192.168.1.7:8080/api',
  ],
  ['an emulator during development', {...PHONE, isDevelopment: true}, 'http://10.0.2.2:8080/api'],
])('uses %s', (_, settings, address) =>
  expect(backendAddress(settings)).toEqual({address, problem: null}),
);

test.each([
  ['without an address', PHONE],
  ['over plain HTTP', {...PHONE, setting: 'http://api.test'}],
  ['over plain HTTP, even near by', {...PHONE, setting: 'http://192.168.1.7/api'}],
  ['from a page over plain HTTP', {...PHONE, pageOrigin: 'http://app.test'}],
  ['from a page that only looks local', {...PHONE, pageOrigin: 'http://10.0.0.1.test'}],
  ['with something else', {...PHONE, setting: 'ftp://api.test', isDevelopment: true}],
])('refuses to start %s', (_, settings) => {
  const {address, problem} = backendAddress(settings);
  expect(address).toBe('');
  expect(problem).toMatch(/backend address/);
});
