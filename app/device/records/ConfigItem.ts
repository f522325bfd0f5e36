import { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import { logDebug, logWarn } from '../../base/log';
import { DeviceVCT } from '../enumerations';

/** One typed piece of what a controller reports of itself. */
export interface ConfigItem {
  type: DeviceVCT;
  data: Uint8Array;
}

const TAG = 'ConfigItem';

/**
 * Cuts a report into its items. Undefined when there is none. Of a report that is cut off, the
 * last item keeps what has come of it: most items make sense without their end.
 */
export function splitReport(answer: Uint8Array | undefined): ConfigItem[] | undefined {
  if (!answer || answer.length <= 1) return undefined;
  const reader = new ByteReader(answer);
  const version = reader.u8();
  logDebug(TAG, `composition data version: ${version}, length = ${reader.left}`);
  const items: ConfigItem[] = [];
  const lengthSize = version === 0 ? 1 : 2;
  while (reader.has(1 + lengthSize)) {
    const type = DeviceVCT.fromCode(reader.u8(), 'legacy');
    const length = lengthSize === 1 ? reader.u8() : reader.u16();
    if (!reader.has(length)) logWarn(TAG, `${type} is cut off, ${reader.left} of ${length} bytes`);
    const data = reader.bytes(Math.min(length, reader.left));
    logDebug(TAG, `struct = ${type}, ${length} bytes`);
    items.push({ type, data });
  }
  return items;
}

export function joinReport(items: readonly ConfigItem[]): Uint8Array {
  const writer = new ByteWriter().u8(1);
  for (const { type, data } of items) {
    writer.u8(DeviceVCT.codeOf(type)).u16(data.length).bytes(data);
  }
  return writer.toBytes();
}
