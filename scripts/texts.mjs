/*
 * Tells which texts each language still lacks. A TypeScript source of the tests computes them,
 * loaded through `withSource`, as a map from locale to texts. `countMissing` boils that map down
 * to one number, while `run` prints it by language or, for one language, by file. A text that
 * carries `german` isn't counted as missing, since it can be read in German.
 */
import { install } from './install.mjs';
import { PlainError } from './say.mjs';
import { withSource } from './withSource.mjs';

const shown = (text) => (typeof text === 'function' ? String(text) : JSON.stringify(text));

const find = () => withSource('/tests/textsToTranslate.ts', (source) => source.textsToTranslate());

/** How many texts somebody reads in English whose language is another. */
export async function countMissing() {
  const texts = [...(await find()).values()].flat();
  // A key that three languages lack counts once, as the set holds keys and not texts.
  return new Set(texts.filter((text) => !('german' in text)).map(({ key }) => key)).size;
}

/** Tells how many texts each language lacks; with the name of one, which, as they are in English. */
export async function run([wanted]) {
  await install({ forTests: false });
  const found = await find();
  if (wanted === undefined) {
    for (const [locale, texts] of found) {
      const german = texts.filter((text) => 'german' in text).length;
      // A count of 0 is falsy and turns into the word: 5 texts that all have `german` give "none
      // missing, 5 as in German".
      const missing = texts.length - german || 'none';
      console.log(
        `${locale.padEnd(6)} ${missing} missing${german ? `, ${german} as in German` : ''}`,
      );
    }
    return;
  }
  const texts = found.get(wanted);
  if (!texts) throw new PlainError(`Say one of ${[...found.keys()].join(', ')}.`);
  for (const file of new Set(texts.map((text) => text.file))) {
    console.log(file);
    for (const { key, english, german } of texts.filter((text) => text.file === file)) {
      console.log(
        `  ${key}: ${shown(english)}${german ? ` (as in German: ${shown(german)})` : ''}`,
      );
    }
  }
  if (texts.length === 0) console.log('None is missing.');
}
