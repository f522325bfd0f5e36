/*
 * Checks how groups get their numbers, with a store in memory. Two instances share the same rows,
 * so the second one has to find out what the first has saved.
 */
import { expect, test } from 'vitest';
import { MemoryDatabases } from '../../../../tests/testPlatform';
import { LightRows } from '../../../store/LightRows';
import { LocalStore } from '../../../store/LocalStore';
import { StoredLists } from '../../../store/StoredLists';
import { ChannelGroups, MOST_GROUPS } from './ChannelGroups';

const CODE = '514D0005A1B2C3D4E5F6';

test('a new group takes no place from those that have not been read', async () => {
  const store = new LocalStore(new MemoryDatabases());
  const lists = new StoredLists(store, (model) => model);
  const rows = new LightRows(store, lists);
  await new ChannelGroups(rows, CODE).add('Doors', 3);

  // Starts with an empty list and is never loaded explicitly; if `add` trusted that list, Roof
  // would take number 0 from Doors.
  const unread = new ChannelGroups(rows, CODE);
  await unread.add('Roof', 4);
  expect(unread.groups).toEqual([
    { groupId: 0, name: 'Doors', channels: 3 },
    { groupId: 1, name: 'Roof', channels: 4 },
  ]);

  // Fills the numbers 2 to 9, after which all ten are taken.
  for (let count = 2; count < MOST_GROUPS; count += 1) await unread.add(`Group ${count}`, 1);
  await expect(unread.add('One too many', 1)).rejects.toThrow();
});
