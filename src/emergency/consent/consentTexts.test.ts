import {afterEach, expect, test, vi} from 'vitest';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['', '', 'the data privacy law of your country', "your institution's data privacy office"],
  ['the Privacy Act 2020', 'privacy@site.test', 'the Privacy Act 2020', 'privacy@site.test'],
])('with "%s" and "%s" the consent names %s and %s', async (law, contact, namedLaw, named) => {
  vi.stubEnv('EXPO_PUBLIC_PRIVACY_LAW', law);
  vi.stubEnv('EXPO_PUBLIC_PRIVACY_CONTACT', contact);
  vi.resetModules();
  const {CONSENT_SECTIONS} = await import('./consentTexts');
  expect(CONSENT_SECTIONS.find(({title}) => title === 'Your rights')).toMatchObject({
    text: `You may see, correct or delete your data under ${namedLaw}. Write to ${named}.`,
  });
});
