/*
 * Builds a mesh of 100 virtual strips, stores the matching network in the data folder, and runs
 * the app with both. It first measures the app at rest, then opens an entry under Groups and times
 * thirty steps of the brightness slider until each strip has received something. The strips and
 * the stored network are made from the same addresses and keys, and have to agree for commands to
 * be understood.
 */
import { randomBytes } from 'node:crypto';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { keep } from '../app/device/mesh/network/KeptNetwork';
import { commandKeyOf, newNetwork, primaryKeyOf } from '../app/device/mesh/network/MeshNetWork';
import { MeshNetworkFile } from '../app/device/mesh/network/MeshNetworkFile';
import { bareNode } from '../app/device/mesh/provisioning/addNode';
import { FileStore } from '../host/FileStore';
import { HostKeyStore } from '../host/HostKeyStore';
import { press, slider } from '../tests/openLight';
import { touchable } from '../tests/touchable';
import { withApp } from '../tests/withApp';
import { meshStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { digitsOf } from '../virtual/mesh/MeshMembership';
import { newMembership } from '../virtual/mesh/MeshVoice';
import type { VirtualHome } from '../virtual/VirtualHome';
import { COMMAND_MODEL } from '../virtual/wire/meshNumbers';
import { atRest } from './atRest';
import type { Measurement } from './Figure';

const LIGHTS = 100;
const FIRST_ADDRESS = 0x100;
const STEPS = 30;
/** More than the light needs between two commands. */
const STEP_EVERY_MS = 450;

/** A home full of lights that pass on to each other what one of them is told. */
export const measureLargeMesh: Measurement = async () => {
  // Assigned when `lights` runs, so that the measurement below can watch the same strips that the
  // app controls.
  let strips: VirtualController[] = [];
  const lights = async (home: VirtualHome, dataFolder: string) => {
    strips = await takeIntoMesh(home, dataFolder);
    return strips;
  };
  const options = { lights, size: { width: 390, height: 844 } };
  return withApp(process.argv[2] ?? '', options, async ({ page }) => {
    const rest = await atRest(page, `home with ${LIGHTS} lights of a mesh`);
    await press(page, 'Groups');
    await page.getByRole('list').getByRole('button').and(touchable(page)).first().click();
    const brightness = slider(page, 'Brightness').first();
    await brightness.focus();
    const times: number[] = [];
    while (times.length < STEPS) {
      await pause(STEP_EVERY_MS);
      // Only the number of commands is compared, not their content. It is taken after the pause,
      // so that stragglers from the previous step aren't mistaken for this one.
      const before = strips.map(({ received }) => received.length);
      const startedAt = performance.now();
      // Down at 0, up at 1, down at 2: the slider goes back and forth and doesn't walk thirty
      // steps towards one end.
      await brightness.press(times.length % 2 ? 'ArrowUp' : 'ArrowDown');
      // Goes on while at least one strip still has its old count, so the slowest of them decides
      // the time.
      while (strips.some(({ received }, index) => received.length === before[index]))
        await pause(1);
      times.push(performance.now() - startedAt);
    }
    // Index 15 of the 30 sorted times is the middle one, and index 28 the limit for 19 of 20.
    times.sort((one, other) => one - other);
    return [
      {
        what: `a slider's step until all ${LIGHTS} lights of a mesh have heard of it`,
        value: `${times[STEPS >> 1]?.toFixed(0)} ms (19 of 20: ${times[Math.floor(STEPS * 0.95)]?.toFixed(0)} ms)`,
        aim: 'at most 100 ms',
      },
      ...rest,
    ];
  });
};

/** As if a guest had added them one by one, which takes some seconds each. */
async function takeIntoMesh({ radio, mesh }: VirtualHome, dataFolder: string) {
  const network = newNetwork();
  const { key: networkKey } = primaryKeyOf(network);
  const { index, key } = commandKeyOf(network);
  const strips = Array.from({ length: LIGHTS }, (_, count) =>
    meshStrip({ name: `Strip ${count}` }),
  );
  // Each round writes one light down twice, as the strip's own memory and as the node that the app
  // will read. Address, device key and the index of the command key must be the same in both.
  const nodes = strips.map((strip, count) => {
    const deviceKey = randomBytes(16);
    // The addresses run from 0x100 to 0x163. Each node has a single element, so consecutive
    // numbers don't overlap.
    const address = FIRST_ADDRESS + count;
    strip.memory.mesh = {
      ...newMembership(networkKey, deviceKey, { address, epoch: network.ivIndex }),
      applicationKeys: { [index]: digitsOf(key) },
      bound: { [COMMAND_MODEL]: index },
    };
    radio.place(strip, { mesh: mesh.equip(strip) });
    // Bound to the command key but subscribed to no address.
    const model = { modelId: COMMAND_MODEL, boundAppKeys: [index], subscribedAddresses: [] };
    return {
      ...bareNode({ uuid: strip.code, address, deviceKey }),
      elements: [{ address, sigModels: [], vendorModels: [model] }],
      appKeyIndexes: [index],
    };
  });
  const files = new FileStore(join(dataFolder, 'files'));
  const keyStore = await HostKeyStore.open(join(dataFolder, 'installation.key'), {});
  await new MeshNetworkFile(files, keyStore, 'guest').write(keep({ ...network, nodes }));
  // The strips are handed back only when the store has settled, so the network file isn't still
  // being written when the caller goes on.
  await files.settled();
  return strips;
}
