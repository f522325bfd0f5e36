/*
 * Sets up discovery for tests from the real built-in catalogue, with a network and radio that the
 * test supplies. The scanner hears through those two, and the manager works on the scanner's
 * results, the stored devices and the models.
 */
import { observable } from 'mobx';
import { noBluetooth } from '../../../tests/noBluetooth';
import type { Bluetooth } from '../../platform/Bluetooth';
import type { Network } from '../../platform/Network';
import builtInCatalogue from '../catalogue/builtInCatalogue.json';
import { buildCatalogue, readCatalogueDocument } from '../catalogue/CatalogueDocument';
import { unknownModel } from '../catalogue/DeviceModel';
import { DeviceManager, type StoredDevices } from './DeviceManager';
import { DeviceScanner } from './DeviceScanner';

/**
 * The spread comes last, so a version in the catalogue file would win over the 0.
 */
const { models, categories } = buildCatalogue(
  readCatalogueDocument({ version: 0, ...builtInCatalogue }),
);

export const builtInModels = {
  models,
  categories,
  // An identifier that isn't in the catalogue still gives a model.
  modelOf: (id: number) => models.find(({ identifier }) => identifier === id) ?? unknownModel(id),
};

/** The whole of discovery, on a network and with a radio of the test's own. */
export function discoveryOn(network: Network, bluetooth: Bluetooth = noBluetooth) {
  // The manager and the test share this one object.
  const stored = observable({ devices: [] as StoredDevices['devices'][number][] });
  const scanner = new DeviceScanner({ network, bluetooth });
  const manager = new DeviceManager(scanner, stored, builtInModels);
  return { scanner, manager, stored };
}
