import { reaction, when } from 'mobx';
import { logError } from '../../../base/log';
import { madeOnce } from '../../../base/madeOnce';
import type { Device } from '../../../device/records/Device';
import type { DeviceGroup } from '../../../device/session/DeviceGroup';
import { type DeviceTarget, leaderOf } from '../../../device/session/DeviceTarget';
import type { Light } from '../../../light/Light';
import { isCutOff } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { LightRowsService } from '../../../store/LightRows';
import { ChannelGroups } from './ChannelGroups';
import { SlotNames } from './SlotNames';
import { slotKinds } from './slotKinds';

/** All names that the user has given within one controller, or within a group of them. */
export interface LightNames {
  readonly channels: SlotNames;
  readonly scenes: SlotNames;
  readonly triggers: SlotNames;
  readonly groups: ChannelGroups;
}

const namesIn = madeOnce((owner: Owner) => readNames('code' in owner ? owner.code : owner.uuid));

type Owner = Device | DeviceGroup;

function ownerOf(target: DeviceTarget): Owner {
  const leader = leaderOf(target);
  if (leader) return leader.device;
  return target.kind === 'group' ? target.group : target.controller.device;
}

/** The names that people have given to parts of a light. They are read when somebody first asks for them. */
export const namesOf = ({ target }: Light): LightNames => namesIn(ownerOf(target));

function readNames(owner: string): LightNames {
  const rows = services.get(LightRowsService);
  const names = {
    channels: new SlotNames(slotKinds.channels, rows, owner),
    scenes: new SlotNames(slotKinds.scenes, rows, owner),
    triggers: new SlotNames(slotKinds.triggers, rows, owner),
    groups: new ChannelGroups(rows, owner),
  };
  const readAll = () => {
    for (const part of Object.values(names)) {
      read(part).catch((error) => logError('namesOf', `names not read: ${error}`));
    }
  };
  // The names go with their light, and don't come back with it.
  reaction(() => rows.rowOf(owner), readAll, { fireImmediately: true });
  return names;
}

/** A host that is away gives them when it is back. */
async function read(part: LightNames[keyof LightNames]): Promise<void> {
  await when(() => !isCutOff());
  try {
    await part.load();
  } catch (error) {
    if (!isCutOff()) throw error;
    await read(part);
  }
}
