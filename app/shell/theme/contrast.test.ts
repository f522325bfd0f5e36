/*
 * Reads the style sheets as text, works out which color tokens hold for each theme in light and
 * dark, and measures the contrast of text against its ground. `tokensOf` imitates the cascade for
 * one page, and `contrast` compares two of the colors it gives. A pair below 4.5 to 1 ends up in
 * the list that the test expects to be empty.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

type Tokens = Record<string, string>;

const CSS = ['tokens.css', 'pageThemes.css']
  .map((file) => readFileSync(new URL(file, import.meta.url), 'utf8'))
  .join('')
  .replace(/\/\*.*?\*\//gs, '');

const rules = [...CSS.matchAll(/([^{}]+)\{([^{}]*)\}/g)].map(([, selectors = '', body = '']) => ({
  selectors: selectors.split(',').map((selector) => selector.trim()),
  tokens: Object.fromEntries(
    [...body.matchAll(/(--[\w-]+):\s*([^;]+);/g)].map(([, name, value]) => [name, value]),
  ) as Tokens,
}));

/** What holds on a page with this theme and scheme: later rules win, and so do narrower ones. */
function tokensOf(theme: string, scheme: string): Tokens {
  const page = [`[data-theme="${theme}"]`, `[data-scheme="${scheme}"]`];
  // A selector holds when each of its bracketed parts is on the page: one that names a theme and
  // `dark` is left out for the same theme in light. One without brackets counts only if it is
  // `:root`.
  const matching = (selector: string) =>
    selector === ':root' || selector.match(/\[[^\]]+\]/g)?.every((part) => page.includes(part));
  // `Object.assign` lets the last value win. The sort is stable, so rules of equal breadth stay in
  // the order of the files.
  return Object.assign(
    {},
    ...rules
      .filter(({ selectors }) => selectors.some(matching))
      .sort((one, other) => breadth(one.selectors) - breadth(other.selectors))
      .map(({ tokens }) => tokens),
  );
}

/**
 * The first selector speaks for the whole list: `:root` gives 0, a theme alone 1, a theme with a
 * scheme 2.
 */
const breadth = (selectors: string[]) => selectors[0]?.match(/\[/g)?.length ?? 0;

/**
 * Takes colors as `#rrggbb`; the starts 1, 3 and 5 skip the `#`. White gives 1 and black 0.
 */
function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const part = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * The order of the two colors doesn't matter. Black and white give 1.05 / 0.05, which is 21.
 */
function contrast(one: string, other: string): number {
  const [darker = 0, lighter = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

const texts = ['text', 'text-secondary', 'text-tertiary', 'accent-text', 'danger-text'];
const grounds = ['page', 'surface', 'surface-raised'];
const pairs = [
  ...texts.flatMap((text) => grounds.map((ground) => [text, ground] as const)),
  ['text-on-accent', 'accent-fill'] as const,
  ['text-on-accent', 'danger-fill'] as const,
];
const themes = new Set([...CSS.matchAll(/data-theme="(\w+)"/g)].map(([, theme = '']) => theme));

// No selector names the theme `none`, so it stands for a page with only the general tokens and
// those of its scheme.
it.each([...themes, 'none'].flatMap((theme) => [`${theme} light`, `${theme} dark`]))(
  'keeps every text readable: %s',
  (name) => {
    const [theme = '', scheme = ''] = name.split(' ');
    const tokens = tokensOf(theme, scheme);
    const faint = pairs
      .map(([text, ground]) => {
        // A token that is missing becomes an empty string and its ratio `NaN`. The filter below
        // asks for "not at least 4.5" instead of "less than 4.5", so that such a pair is reported
        // too.
        const ratio = contrast(tokens[`--${text}`] ?? '', tokens[`--${ground}`] ?? '');
        return { pair: `${text} on ${ground}`, ratio: Math.round(ratio * 100) / 100 };
      })
      .filter(({ ratio }) => !(ratio >= 4.5));
    expect(faint).toEqual([]);
  },
);
