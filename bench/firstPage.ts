import { scriptBytes } from '../tests/scriptBytes';
import { withApp } from '../tests/withApp';
import type { Figure, Measurement } from './Figure';

const phones = [
  { who: 'on a new phone', options: { preferences: {} } },
  { who: 'for a home', options: {} },
];

/** What a phone loads until the first page is there. What follows behind it doesn't count. */
export const measureFirstPage: Measurement = async () => {
  const figures: Figure[] = [];
  for (const { who, options } of phones) {
    const loaded = await withApp(process.argv[2] ?? '', options, ({ page }) => scriptBytes(page));
    figures.push({
      what: `JavaScript for the first page, compressed, ${who}`,
      value: `${Math.round(loaded / 1000)} KB`,
      aim: 'at most 200 KB',
    });
  }
  return figures;
};
