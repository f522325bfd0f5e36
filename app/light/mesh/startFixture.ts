import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { HouseWithMesh, OpenApp } from '../../device/link/mesh/meshFixture';
import { PhoneWithMesh } from '../../device/mesh/network/phonesFixture';
import { findLights } from './findLights';
import { keepMembers } from './keepMembers';
import { Mesh } from './Mesh';
import { settleLights } from './settleLights';

/** The app is closed, whatever it does: its phone, as it is left. */
export function end({ phone, radio }: OpenApp): PhoneWithMesh {
  for (const light of radio.controllers) radio.peripheralOf(light)?.carryAway();
  phone.isClosed = true;
  return copyOf(phone);
}

/** With another copy of its data folder. */
export function copyOf(phone: PhoneWithMesh): PhoneWithMesh {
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
  groups: ReadonlyMap<string, ReadonlySet<VirtualController>>;
}

/** What the app does with the mesh when it starts. */
export async function start(house: HouseWithMesh, phone?: PhoneWithMesh, lists?: Lists) {
  const app = await house.open(phone);
  const { manager, links } = app;
  const mesh = new Mesh(manager, links, () => false);
  const seen = house.lights.map((light) => app.find(light).device);
  const told = manager.takeCloudCopy(house.account.meshCopy);
  const isTold = () => told;
  if (lists) {
    const { lights, groups } = lists;
    app.groupsOf = (code) => {
      const own = [...groups].filter(([, members]) =>
        [...members].some((each) => each.code === code),
      );
      return mesh.groupsOf(
        code,
        own.map(([uuid]) => uuid),
      );
    };
    const devices = {
      stored: () => {
        const codes = new Set([...lights].map(({ code }) => code));
        return seen.filter(({ code }) => codes.has(code));
      },
    };
    findLights({ devices, links, isTold, manager });
    keepMembers({ devices, links, isTold, manager, groupsOf: app.groupsOf });
  }
  await settleLights({ devices: { seen }, mesh, isHomeKnown: () => true, isTold });
  await told;
  await mesh.addressGroups([...(lists?.groups.keys() ?? [])]);
  if (lists) void mesh.forgetOldGroups();
  return { app, mesh };
}
