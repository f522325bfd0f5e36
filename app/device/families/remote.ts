/*
 * Describes remote controls, whose whole report is one `extra` item. Reading keeps its raw bytes
 * and also decodes them into `remoteControl`, and writing starts from the decoded form alone.
 */
import { itemReport } from '../records/itemReport';
import { decodeRemoteControlExtra, encodeRemoteControlExtra } from '../records/RemoteControlExtra';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

/** Remote controls of the Bluetooth mesh. They are no lights: their zones switch others. */
export const remote: FamilyDescription = {
  ...commonFamily,
  name: 'remote',
  models: [44034],
  report: itemReport({
    assume: () => ({ remoteControl: { zoneSlots: [], provisioner: undefined } }),
    items: {
      extra: {
        // `rest` takes all remaining bytes, so they are stored first and decoded from there.
        read({ config }, reader) {
          config.extra = [...reader.rest()];
          config.remoteControl = decodeRemoteControlExtra(config.extra);
        },
        // An empty list means that no item is written.
        write: ({ remoteControl }) =>
          remoteControl ? [encodeRemoteControlExtra(remoteControl)] : [],
      },
    },
  }),
  picture: 'remote',
  sleeps: true,
};
