/*
 * Checks on an in-memory database that marking an introduction as shown affects only its own key
 * or model, and that repeated marks leave a single row.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases } from '../../tests/testPlatform';
import { LocalStore } from './LocalStore';
import { TutorialRepository } from './TutorialRepository';
import { tutorialTable } from './tables/channels';

test('each introduction is marked for itself, and once', async () => {
  const store = new LocalStore(new MemoryDatabases());
  const tutorials = new TutorialRepository(store);
  expect(await tutorials.isTutorialShown(5)).toBe(false);
  await tutorials.markTutorialShown(5);
  await tutorials.markTutorialShown(5);
  await tutorials.markModelTutorialShown(12);
  await tutorials.markModelTutorialShown(31);
  await tutorials.markModelTutorialShown(12);

  expect(await tutorials.isTutorialShown(5)).toBe(true);
  expect(await tutorials.isTutorialShown(6)).toBe(false);
  expect(await tutorials.isModelTutorialShown(12)).toBe(true);
  expect(await tutorials.isModelTutorialShown(13)).toBe(false);
  // Marking removes the older row before it inserts the new one, so the second mark of 12 puts
  // that model behind 31 in the order of insertion. The rows of models were stored without a
  // deviceId.
  expect(await store.table(tutorialTable).list()).toEqual([
    { id: expect.any(Number), deviceId: -1, deviceModel: -1, tutorialKey: 5 },
    { id: expect.any(Number), deviceModel: 31, tutorialKey: 20_000 },
    { id: expect.any(Number), deviceModel: 12, tutorialKey: 20_000 },
  ]);
});
