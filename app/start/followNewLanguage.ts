import { when } from 'mobx';
import { layers } from '../common/overlay/layers';
import { followPhoneLocale } from '../l10n/appLocale';

/**
 * The phone's user has chosen another language. A question keeps the words that it was asked with, so all
 * else waits until it is answered: nobody sees half a screen in each.
 */
export async function followNewLanguage(): Promise<void> {
  await when(() => layers.every(({ level }) => level !== 'modal'));
  await followPhoneLocale(navigator.language);
}
