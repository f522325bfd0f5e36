import { translated } from './appLocale';
import { textLanguage } from './firstMessages';
import { messages } from './lightMessages';

/** Words that are written otherwise in names than in the texts that say them. */
const otherWords: Readonly<Record<string, string>> = {
  '3dObject': 'object3d',
  adjustableColor: 'ownColor',
  chasing: 'chase',
  diagonally: 'diagonal',
  dot: 'dots',
  eject: 'ejection',
  fireworks: 'firework',
  horiz: 'horizontal',
  middleToOut: 'outward',
  monochrome: 'singleColor',
  oneColor: 'singleColor',
  outToMiddle: 'inward',
  pixelDot: 'dots',
  plasmaball: 'plasma',
  pureWhite: 'white',
  sevenColor: 'sevenColors',
  solid: 'singleColor',
  spectrumHistogram: 'spectrumBars',
  stack: 'stacking',
  twinkles: 'twinkle',
  vert: 'vertical',
  whiteColor: 'white',
  wipe: 'wiping',
};

/** They say nothing by themselves, or only to English ears. */
const silentWords = ['to', 'of', 'color', 'colored'];
const sameEverywhere = ['Hyper'];
const ways = ['forward', 'backward', 'inward', 'outward'];

const colors = ['red', 'green', 'blue', 'yellow', 'cyan', 'purple', 'white'];

const keyOf = (words: readonly string[]) => {
  const [first = '', ...others] = words.map((word) => word.toLowerCase());
  return [first, ...others.map((word) => word.charAt(0).toUpperCase() + word.slice(1))].join('');
};

/** Without the English ones that stand in elsewhere: no name is put together of two languages. */
const foreign = translated({});

function textIn(texts: object, key: string): string | undefined {
  const text: unknown = Reflect.get(texts, key);
  return typeof text === 'string' ? text : undefined;
}

const textOf = (key: string) => textIn(foreign, otherWords[key] ?? key);

/**
 * What an effect is called in the language on display. Some have a text of their own, "Gradual Snake" as
 * `gradualSnake`. Others are read by their names in English, and elsewhere by the words of these: "Red Blue
 * Wave" is a wave that is red and blue. What has a word that no text says is called the same everywhere.
 */
export function effectText(name: string): string {
  const [, numbered, number] = /^(.+) (\d+)$/.exec(name) ?? [];
  if (numbered) return `${effectText(numbered)} ${number}`;
  if (textLanguage() === 'en') return textIn(messages, keyOf(name.split(' '))) ?? name;
  // Some are written without a blank, or with one too many.
  const words = name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/Hea(r)?t Beat/, 'Heartbeat')
    .split(' ');
  return textOf(keyOf(words)) ?? inWords(words) ?? name;
}

interface Part {
  key: string;
  text: string;
}

const isColor = ({ key }: Part) => colors.includes(key);

function inWords(words: readonly string[]): string | undefined {
  const parts: Part[] = [];
  for (let at = 0; at < words.length; ) {
    const next = words[at] ?? '';
    const some = [3, 2, 1]
      .map((count) => words.slice(at, at + count))
      .find((each) => textOf(keyOf(each)) !== undefined);
    const key = keyOf(some ?? [next]);
    const text = textOf(key) ?? sameEverywhere.find((word) => word === next);
    if (silentWords.includes(key)) at += 1;
    else if (text === undefined) return undefined;
    else {
      parts.push({ key: otherWords[key] ?? key, text });
      at += some?.length ?? 1;
    }
  }
  const effect = parts.findLast(({ key }) => !ways.includes(key));
  // Some are called by their colors alone.
  if (!effect || isColor(effect)) return capitalized(joined(parts));
  const qualities = parts.filter((part) => part !== effect);
  return qualities.length > 0 ? messages.effectWith(effect.text, joined(qualities)) : effect.text;
}

function joined(parts: readonly Part[]): string {
  const language = textLanguage();
  // Chinese names several colors by one letter each.
  const isShort = language.startsWith('zh') && parts.filter(isColor).length > 1;
  const text = parts
    .map((part) => (isShort && isColor(part) ? part.text.charAt(0) : part.text))
    .join(messages.betweenQualities);
  // German writes colors with a capital, also within a name.
  return language === 'de' ? text : text.toLocaleLowerCase(language);
}

const capitalized = (text: string) =>
  text.charAt(0).toLocaleUpperCase(textLanguage()) + text.slice(1);
