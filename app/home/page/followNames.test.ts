/*
 * Checks which names heard over Bluetooth replace the stored one, and which are taken for its cut
 * beginning.
 */
import { expect, test, vi } from 'vitest';
import { Emitter } from '../../base/Emitter';
import type { Listener } from '../../base/events';
import type { ScanResult } from '../../device/discovery/DeviceScanner';
import type { Sighting } from '../../device/discovery/Sighting';
import { followNames, type NameSources } from './followNames';

// A name counts as cut when its next character would exceed 8 bytes. "Living r" has 8, and one
// more makes 9; "Living" and a space make only 7, so that is a new name. The emoji takes 4 bytes,
// so "Garage " with its 7 would come to 11.
test.each([
  ['Living room', 'Living r', undefined],
  ['Living room', 'Living', 'Living'],
  ['Garage 🚗', 'Garage ', undefined],
  ['Küche 🍳🍰', 'Küche ', undefined],
  ['Küche', 'Kü', 'Kü'],
])('a light called “%s” that is heard as “%s” is then called %s', (name, heard, newName) => {
  const results = new Emitter<ScanResult>();
  const update = vi.fn(async () => undefined);
  const sources = {
    scanner: { onResult: (listener: Listener<ScanResult>) => results.on(listener) },
    manager: { find: () => undefined },
    deviceRepository: { find: () => ({ name }), update },
  } as unknown as NameSources;
  followNames(sources);
  // The kind matters: over Wi-Fi, a beginning would count as a new name.
  results.emit({ kind: 'ble', sightings: [{ code: '1', name: heard } as Sighting] });
  expect(update.mock.calls).toEqual(newName === undefined ? [] : [['1', { name: newName }]]);
});
