/*
 * Changes the phone's language from English to German while a modal and a notice are both open,
 * and reads one text before and after the modal is answered.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { showLayer } from '../common/overlay/showLayer';
import { followPhoneLocale } from '../l10n/appLocale';
import { messages } from '../l10n/firstMessages';
import { followNewLanguage } from './followNewLanguage';

afterEach(async () => {
  vi.unstubAllGlobals();
  await followPhoneLocale('en');
});

it('the app changes its language as a whole: not while something is asked in the old one', async () => {
  await followPhoneLocale('en');
  vi.stubGlobal('navigator', { language: 'de-AT' });
  const answer = showLayer('modal', () => null);
  // Stays open until the end, so the last check also shows that a notice doesn't hold the change
  // back.
  const hideNotice = showLayer('notice', () => null);
  const changed = followNewLanguage();
  // Time enough for the texts to load, if somebody asked for them.
  await vi.dynamicImportSettled();
  expect(messages.cancel).toBe('Cancel');
  answer();
  await changed;
  expect(messages.cancel).toBe('Abbrechen');
  hideNotice();
});
