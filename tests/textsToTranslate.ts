import { loadLightPage } from '../app/l10n/loadLightPage';
import { loadRest } from '../app/l10n/loadRest';
import { type SupportedLocale, supportedLocales } from '../app/l10n/locales';
import { loadFirst, loadTranslation } from '../app/l10n/translations';

const areas = import.meta.glob<Record<string, object>>(
  ['../app/l10n/en/*.ts', '!../app/l10n/en/{first,lightPage,rest}.ts'],
  { eager: true },
);
const englishTexts = Object.entries(areas).flatMap(([path, area]) =>
  Object.values(area)
    .flatMap(Object.entries)
    .map(([key, english]) => ({ file: path.slice(path.lastIndexOf('/') + 1), key, english })),
);

export interface TextToTranslate {
  /** The one of its English text. */
  file: string;
  key: string;
  english: unknown;
  /** What is read in its place. Some words are the same in both languages. */
  german?: unknown;
}

const textsOf = async (locale: SupportedLocale): Promise<Record<string, unknown>> =>
  loadTranslation(locale, [loadFirst, loadLightPage, loadRest]);

/** What each language lacks or, since new ones begin as a copy of German, still says in German. */
export async function textsToTranslate(): Promise<Map<SupportedLocale, TextToTranslate[]>> {
  const german = await textsOf('de');
  const found = new Map<SupportedLocale, TextToTranslate[]>();
  for (const locale of supportedLocales.filter((each) => each !== 'en')) {
    const own = await textsOf(locale);
    const isGerman = (key: string, english: unknown) =>
      locale !== 'de' &&
      String(own[key]) === String(german[key]) &&
      String(own[key]) !== String(english);
    found.set(
      locale,
      englishTexts.flatMap((text) => {
        if (!(text.key in own)) return [text];
        return isGerman(text.key, text.english) ? [{ ...text, german: german[text.key] }] : [];
      }),
    );
  }
  return found;
}
