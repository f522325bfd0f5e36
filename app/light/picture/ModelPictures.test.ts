/*
 * Runs four fresh `ModelPictures` over the same files, so that only what was written to a file can
 * pass from one to the next.
 */
import { expect, test } from 'vitest';
import { MemoryFiles } from '../../../tests/testPlatform';
import { ModelPictures } from './ModelPictures';

const PATH = '/img/models/4.png';
const settings = { cloudAddress: 'https://cloud.example/api' };

test('a picture of a model is fetched once, and shows without a network later', async () => {
  const files = new MemoryFiles();
  const asked: string[] = [];
  const open = (text: string | undefined) =>
    new ModelPictures({
      files,
      settings,
      http: {
        async request({ url }) {
          asked.push(url);
          // The address is noted before this, so failed requests count, too.
          if (text === undefined) throw new Error('No network');
          return { status: 200, headers: {}, body: new TextEncoder().encode(text) };
        },
      },
    });
  const shown = async (pictures: ModelPictures) => {
    await pictures.want(PATH);
    return pictures.urls.has(PATH);
  };
  // Status 200 is not enough: text that starts with `<` but is no SVG is refused and not kept.
  expect(await shown(open('<!doctype html><title>Not found</title>'))).toBe(false);
  expect(await shown(open(undefined))).toBe(false);
  expect(await shown(open('<svg></svg>'))).toBe(true);
  expect(await shown(open(undefined))).toBe(true);
  // Three requests for four calls: the last picture came from its file.
  expect(asked).toEqual(Array(3).fill('https://cloud.example/img/models/4.png'));
});
