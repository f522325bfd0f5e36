import { reaction, when } from 'mobx';
import { logError } from '../../../base/log';
import { madeOnce } from '../../../base/madeOnce';
import type { Device } from '../../../device/records/Device';
import type { Light } from '../../../light/Light';
import { isCutOff } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { LightRowsService } from '../../../store/LightRows';
import { ChannelGroups } from './ChannelGroups';
import { SlotNames } from './SlotNames';
import { slotKinds } from './slotKinds';

/** All names that the user has given within one controller. */
export interface LightNames {
  readonly channels: SlotNames;
  readonly scenes: SlotNames;
  readonly triggers: SlotNames;
  readonly groups: ChannelGroups;
}

const namesIn = madeOnce(({ code }: Device) => readNames(code));

/** They are read when somebody first asks for them. */
export const namesOf = ({ controller }: Light): LightNames =>
  controller ? namesIn(controller.device) : readNames(undefined);

function readNames(deviceCode: string | undefined): LightNames {
  const rows = services.get(LightRowsService);
  const names = {
    channels: new SlotNames(slotKinds.channels, rows, deviceCode),
    scenes: new SlotNames(slotKinds.scenes, rows, deviceCode),
    triggers: new SlotNames(slotKinds.triggers, rows, deviceCode),
    groups: new ChannelGroups(rows, deviceCode),
  };
  const readAll = () => {
    for (const part of Object.values(names)) {
      read(part).catch((error) => logError('namesOf', `names not read: ${error}`));
    }
  };
  // They go with their light, and don't come back with it.
  if (deviceCode !== undefined) {
    reaction(() => rows.ownerOf(deviceCode), readAll, { fireImmediately: true });
  }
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
