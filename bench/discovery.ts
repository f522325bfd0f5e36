/*
 * Plugs 200 virtual strips into a simulated network, joins that network, and times a scan until
 * the manager has seen as many controllers as were plugged in.
 */
import { when } from 'mobx';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import { tarnelStrip } from '../virtual/controllers/models';
import { SimulatedLan } from '../virtual/controllers/SimulatedLan';
import { SimulatedNetwork } from '../virtual/SimulatedNetwork';
import type { Measurement } from './Figure';

const CONTROLLERS = 200;

/** From the start of a search until every controller of a large house is in the list. */
export const measureDiscovery: Measurement = async () => {
  const network = new SimulatedNetwork();
  const lan = new SimulatedLan(network);
  for (let index = 0; index < CONTROLLERS; index += 1) await lan.plugIn(tarnelStrip());
  const { scanner, manager } = discoveryOn(network.join('10.0.0.2'));

  // The clock starts after the last strip is plugged in, so building the house isn't part of the
  // time.
  const startedAt = performance.now();
  const scan = scanner.startScan('bench');
  // Waits for exactly 200 entries, and reacts to the list instead of polling it.
  await when(() => manager.seen.length === CONTROLLERS);
  const ms = performance.now() - startedAt;
  scan.stop();
  manager.dispose();
  return [{ what: `${CONTROLLERS} controllers found`, value: `${ms.toFixed(0)} ms` }];
};
