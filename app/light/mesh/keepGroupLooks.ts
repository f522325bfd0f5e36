import { reaction } from 'mobx';
import { fromBase64 } from '../../base/base64';
import { logError, logWarn } from '../../base/log';
import { newestWins } from '../../base/newestWins';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { lookOf, recallLook } from '../../device/session/LastLooks';
import type { Files } from '../../platform/Files';
import { withHost } from '../connect/withHost';

const TAG = 'keepGroupLooks';
const FOLDER = 'device_composition_data';

/** So that dragging a slider stores the look once, at the end. */
const SETTLED_MS = 2000;

type GroupFiles = Pick<Files, 'read' | 'write' | 'remove'>;

/**
 * Remembers what mesh groups showed. All members hear what is for their group, but most of them never tell this phone
 * anything: after a start, nobody would know how they look.
 */
export function keepGroupLooks(
  files: GroupFiles,
  groups: () => readonly DeviceGroup[],
  isCutOff = () => false,
): void {
  const followed = new Map<string, () => void>();
  reaction(
    () => groups().filter(({ kind }) => kind === 'mesh'),
    (now) => {
      for (const group of now) {
        if (!followed.has(group.uuid)) followed.set(group.uuid, follow(files, group, isCutOff));
      }
      for (const [uuid, stop] of followed) {
        if (now.some((group) => group.uuid === uuid)) continue;
        stop();
        followed.delete(uuid);
        files.remove(fileOf(uuid)).catch((error) => logWarn(TAG, error));
      }
    },
    { fireImmediately: true },
  );
}

const fileOf = (uuid: string) => `${FOLDER}/${uuid}`;

function follow(files: GroupFiles, group: DeviceGroup, isCutOff: () => boolean): () => void {
  const path = fileOf(group.uuid);
  const ending = new AbortController();
  const write = newestWins((look: Uint8Array) =>
    withHost(isCutOff, () => files.write(path, look), ending.signal),
  );
  giveBack(files, group).catch((error) => {
    const trace = error instanceof Error ? error.stack : '';
    logWarn(
      TAG,
      `Failed to read the composite data of the device group from the local cache: ${error}, ${trace}`,
    );
  });
  const keep = (look: string | undefined) => {
    if (!look) return;
    write(fromBase64(look)).catch((error) => {
      if (ending.signal.aborted) return;
      logError(TAG, `cache composition data failed before disonnect: ${error}`);
    });
  };
  const stopKeeping = reaction(
    () => group.speaker && lookOf(group.speaker.device),
    keep,
    // The app may end without a word.
    { delay: SETTLED_MS },
  );
  const stopWatching = reaction(
    () => group.speaker,
    // What somebody changes right before they leave is remembered, too.
    (_, before) => keep(before && lookOf(before.device)),
  );
  return () => {
    ending.abort();
    stopKeeping();
    stopWatching();
  };
}

/** What a light has told itself counts for more. */
async function giveBack(files: GroupFiles, { uuid, members }: DeviceGroup): Promise<void> {
  const look = await files.read(fileOf(uuid));
  if (!look?.length) return;
  for (const { device } of members) {
    if (!device.isConfigKnown && !device.isLookKnown) recallLook(device, look, 'ofGroup');
  }
}
