/*
 * Starts and ends the app's work with the mesh on a virtual house, so that tests can break it off
 * at any moment and go on with the same phone. start builds the Mesh and its errands on an open
 * app, and end cuts that app off and hands over a copy of its phone, which can be given to start
 * again.
 */
import { expect } from 'vitest';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { HouseWithMesh, OpenApp } from '../../device/link/mesh/meshFixture';
import { PhoneWithMesh } from '../../device/mesh/network/phonesFixture';
import { errandsOf } from '../errands/errands';
import { runErrands } from '../errands/runErrands';
import { Mesh } from './Mesh';

/** Closes the app, whatever it is doing, and gives its phone as the app leaves it. */
export function end({ phone, radio, closing }: OpenApp): PhoneWithMesh {
  // The errands run on this signal. The lights are carried away as well, so that work already on
  // its way loses its connections.
  closing.abort();
  for (const light of radio.controllers) radio.peripheralOf(light)?.carryAway();
  phone.isClosed = true;
  // What the closed app still writes goes to the old phone's files and not into the copy.
  return copyOf(phone);
}

/** The same phone with a copy of its data folder. */
export function copyOf(phone: PhoneWithMesh): PhoneWithMesh {
  // The maps are new but their values are shared: replacing an entry leaves the other phone alone,
  // changing data in place would not.
  const copy = new PhoneWithMesh(phone.account);
  copy.signedInUid = phone.signedInUid;
  copy.guestsChangedAt = phone.guestsChangedAt;
  for (const [path, data] of phone.files) copy.files.set(path, data);
  for (const [key, value] of phone.preferences) copy.preferences.set(key, value);
  return copy;
}

/** The user's lists, which are observed. */
export interface Lists {
  lights: ReadonlySet<VirtualController>;
  groups: () => ReadonlyMap<string, ReadonlySet<VirtualController>>;
}

/** What the app does with the mesh when it starts. */
export async function start(house: HouseWithMesh, phone?: PhoneWithMesh, lists?: Lists) {
  const app = await house.open(phone);
  const { manager, links } = app;
  const { lights, groups } = lists ?? { lights: new Set(), groups: () => new Map() };
  const mesh = new Mesh(manager, links, {
    isKnown: () => !manager.isTakingOver,
    groups: () =>
      [...groups()].map(([uuid, members]) => ({
        uuid,
        deviceCodes: [...members].map(({ code }) => code),
      })),
  });
  if (lists) app.groupsOf = (code) => mesh.groupsOf(code);
  const seen = house.lights.map((light) => app.find(light).device);
  const errands = errandsOf({
    devices: {
      // Worked out at each call, because a test may change the lights while the app runs.
      stored: () => {
        const codes = new Set([...lights].map(({ code }) => code));
        return seen.filter(({ code }) => codes.has(code));
      },
      seen,
    },
    controllers: { of: () => expect.fail('no light of the house has timers') },
    groups: () => [],
    mesh: () => mesh,
    cloud: { setClock: () => expect.fail('no light is far away') },
  });
  // Not awaited, as the errands go on beside the test. Ending the app aborts them, and that
  // rejection must not fail it.
  runErrands(errands, () => false, app.closing.signal).catch(() => undefined);
  // The account's copy comes first, so that groups get their addresses in the network as the
  // account knows it.
  await manager.takeCloudCopy(house.account.meshCopy);
  await mesh.addressGroups();
  void mesh.tidyUp();
  return { app, mesh };
}
