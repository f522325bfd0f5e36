import type { Translation } from '../Translation';

export const translation: Translation = {
  pixelCountLabel: (count) => `${count} pixel`,
  devicesGroupedResult: ({ failed, count }) =>
    `Οι ${count} συσκευές ομαδοποιήθηκαν με επιτυχία, ${failed} απέτυχαν.`,
};
