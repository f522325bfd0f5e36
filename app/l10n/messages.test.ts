/*
 * Checks how the phone's language decides which texts appear: its locale is parsed and resolved,
 * the files are fetched, and whatever is read through `messages` changes with it. The tests use
 * the real translations and share one `appLocale`, so a switch has to be awaited before its texts
 * are read. Others cover what goes into the texts: counts, names and joined lists.
 */
import { autorun } from 'mobx';
import { afterEach, expect, test, vi } from 'vitest';
import { appLocale, followPhoneLocale, languageOf, translated } from './appLocale';
import { first } from './en/first';
import { lightPage } from './en/lightPage';
import { rest } from './en/rest';
import { messages as firstMessages, textLanguage } from './firstMessages';
import { listText, shortListText } from './listText';
import { parseLocale, resolveAppLocale } from './locales';
import { messages } from './messages';
import { pluralRules } from './plural';

// The locale outlives a test, and several tests expect English without asking for it. Returning
// the promise makes the runner wait for the switch.
afterEach(() => followPhoneLocale('en'));

test.each([
  [undefined, 'en'],
  ['', 'en'],
  ['not a locale', 'en'],
  ['en-GB', 'en'],
  ['he-IL', 'en'],
  ['de-AT', 'de'],
  ['pt', 'pt'],
  ['pt-AO', 'pt_PT'],
  ['pt_BR', 'pt_BR'],
  ['pt-PT', 'pt_PT'],
  ['zh-Hans-CN', 'zh'],
  ['zh-MO', 'zh_HK'],
  ['zh-Hant', 'zh_TW'],
  ['zh-Hans-HK', 'zh'],
  ['zh-SG', 'zh'],
  ['zh-Hant-HK', 'zh_HK'],
  ['zh-TW', 'zh_TW'],
  ['in-ID', 'id'],
  ['mo', 'ro'],
])('a phone set to %s shows the texts of %s', (phone, locale) => {
  expect(resolveAppLocale(parseLocale(phone))).toBe(locale);
});

// Areas are merged by spreading, where a later key silently replaces an equal earlier one. The
// three files left out of the glob are the merged sets that the areas are compared with.
test('every area is part of the whole, and none hides a message of another', () => {
  const files = import.meta.glob<Record<string, object>>(
    ['./en/*.ts', '!./en/{first,lightPage,rest}.ts'],
    { eager: true },
  );
  const keys = Object.values(files).flatMap((file) => Object.values(file).flatMap(Object.keys));
  // `indexOf` finds the first place of a key, so only repeated ones pass the filter.
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
  expect(Object.keys({ ...first, ...lightPage, ...rest }).sort()).toEqual(keys.sort());
});

test('counts choose their wording', () => {
  const english = pluralRules('en');
  const forms = { zero: 'No devices', one: '1 device', other: 'Several devices' };
  expect([0, 1, 2, 1000].map((count) => english(count, forms))).toEqual([
    'No devices',
    '1 device',
    'Several devices',
    'Several devices',
  ]);
  // Without a form for zero, English rules put 0 under "other", hence "0 pixels".
  expect([0, 1].map((count) => messages.pixelCountLabel(count))).toEqual(['0 pixels', '1 pixel']);
});

test('a form that a language needs but a message lacks is replaced by the nearest', () => {
  const polish = pluralRules('pl');
  expect(polish(3, { one: 'one', few: 'few', other: 'other' })).toBe('few');
  expect(polish(3, { one: 'one', other: 'other' })).toBe('other');
  expect(polish(2, { one: 'one', two: 'two', few: 'few', other: 'other' })).toBe('two');
  // Arabic has categories of its own for 0 and 2. Lacking them, 0 falls to `other`, while 2 tries
  // `few` before `other`.
  const arabic = pluralRules('ar');
  expect(arabic(0, { one: 'one', other: 'other' })).toBe('other');
  expect(arabic(2, { one: 'one', few: 'few', other: 'other' })).toBe('few');
});

test('names go into a text as they are', () => {
  // A text filled in by `String.replace` would expand `$&`; this name must come out unchanged.
  expect(messages.wantToCover('{name}\\n$&')).toBe('Want to cover [{name}\\n$&]?');
});

test('texts on display follow the phone, region before language before English', async () => {
  const english = translated({ onlyInEnglish: 'Only in English' });
  const seen: string[] = [];
  // `autorun` runs at once and again after a change. Exactly three entries for English and two
  // switches mean that no run saw a half-changed language.
  const stop = autorun(() =>
    seen.push(`${firstMessages.requestFailed} / ${english.onlyInEnglish}`),
  );
  await followPhoneLocale('pt-PT');
  expect(messages.pixelCountLabel(3)).toBe('3 pixels');
  await followPhoneLocale('pt');
  stop();
  expect(seen).toEqual([
    'Request failed / Only in English',
    'O pedido falhou / Only in English',
    'A solicitação falhou / Only in English',
  ]);
  expect(appLocale).toMatchObject({ name: 'pt', tag: 'pt' });
  await followPhoneLocale('zh-Hant-TW');
  expect(appLocale.name).toBe('zh_TW');
});

test('the language chosen last stays, whichever file arrives first', async () => {
  // English needs no file and is ready first; the Chinese texts that arrive later must not replace
  // it.
  await Promise.all([followPhoneLocale('zh-HK'), followPhoneLocale('en')]);
  expect(messages.deviceList).toBe('Devices');
});

test('a language brings the texts of all pages as soon as one of them needs them', async () => {
  // On a busy machine, compiling them takes longer than people are kept waiting for texts.
  await import('./translations/zh/rest');
  // The imports above have already asked for the texts of all pages. New module instances start
  // without that, and `./appLocale` and `./firstMessages` have to be imported after the reset to
  // share the same new state.
  vi.resetModules();
  const fresh = await import('./appLocale');
  const { messages: early } = await import('./firstMessages');
  await fresh.followPhoneLocale('zh');
  expect(early.add).toBe('添加');
  const { messages: all } = await import('./messages');
  // Code that is quicker than its texts speaks English.
  expect(all.hue).toBe('Hue');
  await fresh.neededTexts();
  expect([all.add, all.hue]).toEqual(['添加', '颜色']);
  await fresh.followPhoneLocale('zh-TW');
  expect([all.add, all.favorites]).toEqual(['新增', '收藏夾']);
});

test('lists are joined as the texts around them are written', async () => {
  const names = ['Desk', 'Shelf', 'Door'];
  expect([listText(names), shortListText(names)]).toEqual([
    'Desk, Shelf, and Door',
    'Desk, Shelf, Door',
  ]);
  await followPhoneLocale('de-AT');
  expect([listText(names), shortListText(names)]).toEqual([
    'Desk, Shelf und Door',
    'Desk, Shelf, Door',
  ]);
  await followPhoneLocale('th');
  // The bare space between Thai items becomes a comma, but the last separator contains a word and
  // stays as it is.
  expect([listText(names), shortListText(names)]).toEqual([
    'Desk, Shelf และDoor',
    'Desk, Shelf, Door',
  ]);
  await followPhoneLocale('de-AT');
  // Texts that stand in English are read aloud as such.
  expect(languageOf({ goToSettings: '', onlyInEnglish: '' })).toBe('en');
  // Taiwan draws the same letters otherwise.
  await followPhoneLocale('zh-Hant-TW');
  expect(textLanguage()).toBe('zh-TW');
});
