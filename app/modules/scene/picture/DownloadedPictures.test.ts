/*
 * Plays through the life of a downloaded picture against a fake cloud and files in memory: first
 * download, restart without the cloud, a newer version, and broken versions. A restart is a new
 * DownloadedPictures on the same files and preferences, so what it finds must have been kept
 * there.
 */
import { expect, test } from 'vitest';
import { MemoryFiles, MemoryPreferences } from '../../../../tests/testPlatform';
import { connectedApp } from '../../../cloud/cloudFixture';
import { Preferences, PreferencesService } from '../../../shell/preferences';
import { services } from '../../../shell/services';
import { DownloadedPictures } from './DownloadedPictures';

const GARDEN = 5;
const image = Uint8Array.of(1);
const title = { zh: '花园', ru: 'Сад', defaulted: 'Garden' };
const rect = { left: 10, top: 20, width: 30, height: 40 };

/**
 * Builds the files of an archive. The extra fields override the described image, and another file
 * name leaves the description pointing at an image that isn't there.
 */
function picture(version: number, renderImage = {}, name = 'background.png') {
  const described = { width: 1029, height: 1800, renders: [{ rect }], ...renderImage };
  const description = { imageId: GARDEN, version, title, renderImage: described };
  return [
    { name: 'description.json', content: new TextEncoder().encode(JSON.stringify(description)) },
    { name, content: image },
  ];
}

/**
 * Each call to start stands for a fresh start of the app; downloads counts the visits to archives,
 * not the questions about versions.
 */
async function phone() {
  const { cloud, client, platform } = await connectedApp();
  const files = new MemoryFiles();
  const preferences = await Preferences.load(new MemoryPreferences());
  services.register(PreferencesService, () => preferences);
  const sources = { cloud: client, http: platform.http, files };
  const downloads = () => cloud.visits.filter((path) => path.startsWith('/scene/')).length;
  return { cloud, files, downloads, start: () => new DownloadedPictures(sources) };
}

test('a picture is downloaded once, kept, and exchanged for a newer one', async () => {
  const { cloud, start, downloads } = await phone();
  cloud.scenes.release(GARDEN, 1, picture(1));
  const pictures = start();
  // Two loads at the same moment have to share one download.
  await Promise.all([pictures.load(GARDEN), pictures.load(GARDEN)]);
  const first = pictures.find(GARDEN);
  expect(first?.title()).toBe('Garden');
  const { areas, ...size } = first?.single ?? expect.fail();
  expect(size).toMatchObject({ width: 1029, height: 1800 });
  // The description gives a size, the area gives edges: left 10 and width 30 make right 40, top 20
  // and height 40 make bottom 60. The other fields weren't described and are filled in.
  expect(areas).toEqual([
    {
      ...{ left: 10, top: 20, right: 40, bottom: 60 },
      ...{ angle: 0, pixelCount: 60, shape: 'rectangle', isWhite: false },
    },
  ]);
  // Without a dual image of its own, the picture uses the single one for both.
  expect(first?.dual).toEqual(first?.single);
  await pictures.load(GARDEN);
  // Still one after three loads: the third was offered version 1, which is already there.
  expect(downloads()).toBe(1);

  // The question to the cloud fails now, yet load doesn't reject and the kept picture is found.
  cloud.trouble = { kind: 'gone' };
  const later = start();
  await later.load(GARDEN);
  expect(later.find(GARDEN)?.single.width).toBe(1029);

  // It can be chosen again, although no light names it by now.
  expect((await start().all()).map(({ imageId }) => imageId)).toEqual([GARDEN]);

  cloud.trouble = undefined;
  // The other width tells the versions apart: 1029 belongs to the first, 500 to the second.
  cloud.scenes.release(GARDEN, 2, picture(2, { width: 500 }));
  await later.load(GARDEN);
  expect(later.find(GARDEN)?.single.width).toBe(500);
});

test.each([
  ['without its image', picture(2, {}, 'other.png')],
  ['with an image from elsewhere', picture(2, { imageName: '../../user/secret' })],
  ['without a description', picture(2).slice(1)],
  ['without a size', picture(2, { width: 0 })],
])('a new picture %s leaves the old one', async (_, files) => {
  const { cloud, start, downloads } = await phone();
  cloud.scenes.release(GARDEN, 1, picture(1));
  await start().load(GARDEN);
  cloud.scenes.release(GARDEN, 2, files);
  const pictures = start();
  await pictures.load(GARDEN);
  // One download for the good version and one for the broken one: it is refused after it has been
  // fetched, not before.
  expect(downloads()).toBe(2);
  expect(pictures.find(GARDEN)?.single.width).toBe(1029);
  const again = start();
  // A fresh start reads from the files, which shows that the broken version hasn't replaced the
  // kept folder either.
  await again.load(GARDEN);
  expect(again.find(GARDEN)?.single.width).toBe(1029);
});
