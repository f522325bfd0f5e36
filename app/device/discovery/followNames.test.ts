/*
 * Checks which heard names are taken over and who is told of them: the local repository or the
 * account. Each test starts followNames on an emitter in place of the scanner, then sends it one
 * sighting at a time.
 */
import { expect, test, vi } from 'vitest';
import { Emitter } from '../../base/Emitter';
import type { Listener } from '../../base/events';
import type { ScanKind, ScanResult } from './DeviceScanner';
import { followNames, type NameSources } from './followNames';
import type { Sighting } from './Sighting';

/**
 * The stored name stays as given whatever is heard, because update only records its calls. Each
 * hearing is therefore compared with the first name, while the names heard earlier pile up within
 * followNames.
 */
function listen(name: string) {
  const results = new Emitter<ScanResult>();
  const update = vi.fn(async () => undefined);
  const renameDevice = vi.fn(async () => undefined);
  const sources = {
    scanner: { onResult: (listener: Listener<ScanResult>) => results.on(listener) },
    manager: { find: () => undefined },
    deviceRepository: { find: () => ({ name }), update },
    account: { renameDevice },
  } as unknown as NameSources;
  followNames(sources);
  const hear = (heard: string, kind: ScanKind = 'ble', heldBy?: Sighting['heldBy']) =>
    results.emit({ kind, sightings: [{ code: '1', name: heard, heldBy } as Sighting] });
  return { hear, update, renameDevice };
}

// “Living r” fills 8 bytes and the next letter would make 9, so it counts as cut. “Living” with
// the following space is only 7, so it is a new name. “Garage ” has 7 bytes, but the car needs 4
// more.
test.each([
  ['Living room', 'Living r', undefined],
  ['Living room', 'Living', 'Living'],
  ['Garage 🚗', 'Garage ', undefined],
  ['Küche 🍳🍰', 'Küche ', undefined],
  ['Küche', 'Kü', 'Kü'],
])('a light called “%s” that is heard as “%s” is then called %s', (name, heard, newName) => {
  const { hear, update } = listen(name);
  hear(heard);
  expect(update.mock.calls).toEqual(newName === undefined ? [] : [['1', { name: newName }]]);
});

test('the account hears of a light that gets another name while the phone listens', () => {
  const { hear, update, renameDevice } = listen('Terrace');
  // Somebody else has renamed it, and removed it at once: it was added again under the name known here.
  hear('Terrace');
  // “Hedge” has 5 bytes, under the limit of 8, and another name was heard before it, so it is sure
  // enough for the account.
  hear('Hedge');
  expect(renameDevice.mock.calls).toEqual([['1', 'Hedge']]);
  // That may be the beginning of a longer one.
  hear('Balustra');
  expect(renameDevice).toHaveBeenCalledTimes(1);
  expect(update).toHaveBeenLastCalledWith('1', { name: 'Balustra' });
  hear('Balustrade', 'wifi');
  // Names are remembered for each kind apart: this is the first one by wifi, so only the
  // repository gets it.
  expect(renameDevice).toHaveBeenCalledTimes(1);
  hear('Balcony 12', 'wifi');
  expect(renameDevice).toHaveBeenLastCalledWith('1', 'Balcony 12');
});

test('a light that another phone has by radio keeps the name that the account gives it', () => {
  const { hear, update } = listen('Sofa');
  hear('Lamp', 'ble', { phone: 'Anna' });
  expect(update).not.toHaveBeenCalled();
});
