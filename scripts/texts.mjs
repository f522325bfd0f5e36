import { install } from './install.mjs';
import { PlainError } from './say.mjs';
import { withSource } from './withSource.mjs';

/** Tells how many texts each language lacks; with the name of one, which, as they are in English. */
export async function run([wanted]) {
  await install({ forTests: false });
  const missing = await withSource('/tests/missingTexts.ts', (source) => source.missingTexts());
  if (wanted === undefined) {
    for (const [locale, files] of missing) {
      console.log(`${locale.padEnd(6)} ${[...files.values()].flat().length || 'none'} missing`);
    }
    return;
  }
  const files = missing.get(wanted);
  if (!files) throw new PlainError(`Say one of ${[...missing.keys()].join(', ')}.`);
  for (const [file, texts] of files) console.log(`${file}\n  ${texts.join('\n  ')}\n`);
  if (files.size === 0) console.log('None is missing.');
}
