import { textLanguage } from './firstMessages';
import { messages } from './lightMessages';

/** Words that are written otherwise in names than in the texts that say them. */
const otherWords: Readonly<Record<string, string>> = {
  adjustableColor: 'ownColor',
  chasing: 'chase',
  diagonally: 'diagonal',
  dot: 'dots',
  eject: 'ejection',
  fireworks: 'firework',
  horiz: 'horizontal',
  middleToOut: 'outward',
  monochrome: 'singleColor',
  outToMiddle: 'inward',
  pixelDot: 'dots',
  plasmaball: 'plasma',
  pureWhite: 'white',
  sevenColor: 'sevenColors',
  spectrumHistogram: 'spectrumBars',
  stack: 'stacking',
  twinkles: 'twinkle',
  vert: 'vertical',
  whiteColor: 'white',
  wipe: 'wiping',
};

/** They say nothing by themselves, or only to English ears. */
const silentWords = ['to', 'of', 'color', 'colored'];
const sameEverywhere = ['DNA', 'Hyper'];
const ways = ['forward', 'backward', 'inward', 'outward'];

const colors = ['red', 'green', 'blue', 'yellow', 'cyan', 'purple', 'white'];

const keyOf = (words: readonly string[]) => {
  const [first = '', ...others] = words.map((word) => word.toLowerCase());
  return [first, ...others.map((word) => word.charAt(0).toUpperCase() + word.slice(1))].join('');
};

function textOf(key: string): string | undefined {
  const text: unknown = Reflect.get(messages, otherWords[key] ?? key);
  return typeof text === 'string' ? text : undefined;
}

/**
 * What an effect is called in the language on display. Its name is its English text. Some have a text of
 * their own, "Rainbow Meteor" as `rainbowMeteor`. Of others, the words have: "Red Blue Wave" is a wave that
 * is red and blue. What has a word that no text says is called the same everywhere.
 */
export function effectText(name: string): string {
  if (textLanguage() === 'en') return name;
  // Some are written without a blank, or with one too many.
  const words = name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/Hea(r)?t Beat/, 'Heartbeat')
    .split(' ');
  return textOf(keyOf(words)) ?? inWords(words) ?? name;
}

function inWords(words: readonly string[]): string | undefined {
  const parts: { key: string; text: string }[] = [];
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
  const join = (some: typeof parts) => some.map(({ text }) => text).join(messages.betweenQualities);
  const effect = parts.findLast(({ key }) => !ways.includes(key));
  // Some are called by their colors alone.
  if (!effect || colors.includes(effect.key)) return join(parts);
  const qualities = parts.filter((part) => part !== effect);
  return qualities.length > 0 ? messages.effectWith(effect.text, join(qualities)) : effect.text;
}
