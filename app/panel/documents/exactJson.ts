/**
 * JSON for what is only passed on. `JSON` reads 1.0 as 1 and writes it like that, and apps that tell
 * decimals from integers can't read it any more: such numbers are kept as marked texts.
 */
const MARK = '\uE000';

const texts = /"(?:[^"\\]|\\.)*"/.source;
const wholeDecimals = /-?\b\d+\.0+(?![\dEe])/.source;
const tokens = new RegExp(`${texts}|${wholeDecimals}`, 'g');
const marked = new RegExp(`"${MARK}(-?\\d+\\.0+)"`, 'g');

export const readExactly = (text: string): unknown =>
  JSON.parse(
    text.replace(tokens, (token) => (token.startsWith('"') ? token : `"${MARK}${token}"`)),
  );

export const writeExactly = (json: unknown): string => JSON.stringify(json).replace(marked, '$1');
