import { ByteWriter } from '../../base/ByteWriter';
import { hexOf } from '../../base/digits';
import { md5 } from '../../base/md5';
import type { TransferProgress } from '../link/pieces';
import type { DeviceController } from './DeviceController';

const TIMEOUT_MS = 20_000;
/** Flash memory takes data slowly. */
const PAUSE_MS = 100;

export interface FirmwareImage {
  version: number;
  data: Uint8Array;
  /** Which of the controller's processors the image is for. */
  kind?: number;
}

/** Sends an image to a light. The caller has made sure that the image is what the maker has given out. */
export async function sendFirmwareImage(
  controller: DeviceController,
  { version, data, kind = 0 }: FirmwareImage,
  onProgress?: TransferProgress,
): Promise<void> {
  const digest = hexOf(md5(data));
  const args =
    controller.family.packets.longData === 'blocks'
      ? new ByteWriter().u8(0).u8(kind).u16(version).u32(data.length).text(digest)
      : new ByteWriter().text(digest).u16(version).u8(0);
  await controller.transfer({
    command: 'updatePriFirmware',
    args: args.toList(),
    data: [data],
    totalLength: data.length,
    timeoutMs: TIMEOUT_MS,
    pauseMs: PAUSE_MS,
    onProgress,
  });
}
