/*
 * Compares the English texts with each other supported locale and collects the keys that its
 * translation lacks, grouped by English file. The English areas are read once, when the module
 * loads; the translations are loaded one after the other on each call.
 */
import { loadLightPage } from '../app/l10n/loadLightPage';
import { loadRest } from '../app/l10n/loadRest';
import { supportedLocales } from '../app/l10n/locales';
import { loadFirst, loadTranslation } from '../app/l10n/translations';

const areas = Object.entries(
  import.meta.glob<Record<string, object>>(
    ['../app/l10n/en/*.ts', '!../app/l10n/en/{first,lightPage,rest}.ts'],
    { eager: true },
  ),
).map(([path, area]) => ({
  file: path.slice(path.lastIndexOf('/') + 1),
  texts: Object.values(area).flatMap(Object.entries),
}));

/** What each locale shows in English, by the files of the English texts. */
export async function missingTexts(): Promise<Map<string, Map<string, string[]>>> {
  const all = new Map<string, Map<string, string[]>>();
  for (const locale of supportedLocales.filter((each) => each !== 'en')) {
    const translation = await loadTranslation(locale, [loadFirst, loadLightPage, loadRest]);
    const missing = new Map<string, string[]>();
    for (const { file, texts } of areas) {
      // Only the presence of a key counts, so a translation that equals the English text isn't
      // missing. Texts that are functions are shown by their source.
      const lines = texts.flatMap(([key, text]) =>
        key in translation
          ? []
          : `${key}: ${typeof text === 'function' ? text : JSON.stringify(text)}`,
      );
      if (lines.length > 0) missing.set(file, lines);
    }
    // A complete locale is kept too, with an empty map.
    all.set(locale, missing);
  }
  return all;
}
