import { expect, test } from 'vitest';
import { melkarPair } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { HomeItem } from './HomeItem';
import type { HomeSearch } from './HomeSearch';

test('a card shows all channels that are lit', async () => {
  const pair = melkarPair();
  const controller = await home().find(pair, { over: ['bluetooth'] });
  const item = new HomeItem({ kind: 'single', controller }, {} as HomeSearch);
  const shown = () => item.shownLights.map(([port]) => port);
  expect(shown()).toEqual([]);
  await controller.connect();
  expect(shown()).toEqual([1, 2]);
  await controller.at({ ports: 1 }).turnOnOff(false);
  expect(shown()).toEqual([2]);
});
