import { integer, optional, record, text } from '../../base/json';
import { logWarn } from '../../base/log';
import { type FirmwareVersionInfo, readFirmwareVersionInfo } from '../../cloud/firmwareRecords';
import { storedUpdates } from './storedUpdates';

/** All that is needed to give a light its firmware when it can't tell anything itself any more. */
export interface UnfinishedUpdate {
  device: string;
  mcuType: number;
  customCode?: string;
  firmware: FirmwareVersionInfo;
}

const readUpdate = record<UnfinishedUpdate>({
  device: text,
  mcuType: integer,
  customCode: optional(text),
  firmware: readFirmwareVersionInfo,
});

/** The updates that have begun and whose end nobody has seen, across starts of the app. */
export const unfinishedUpdates = {
  /** Observable. */
  all(): UnfinishedUpdate[] {
    return storedUpdates.get().flatMap((json) => {
      try {
        return readUpdate(JSON.parse(json));
      } catch (error) {
        logWarn('unfinishedUpdates', error);
        return [];
      }
    });
  },
  of: (code: string) => unfinishedUpdates.all().find(({ device }) => device === code),
  keep: (update: UnfinishedUpdate) =>
    storedUpdates.set(written([...without(update.device), update])),
  forget: (code: string) => storedUpdates.keep(written(without(code))),
};

const without = (code: string) => unfinishedUpdates.all().filter(({ device }) => device !== code);

const written = (updates: readonly UnfinishedUpdate[]) =>
  updates.length > 0 ? updates.map((update) => JSON.stringify(update)) : undefined;
