import { familyOf } from '../../device/families/familyOf';
import { BLOCKS_MCU_TYPE, radioLoaderOf } from '../../device/loaders';
import type { Device } from '../../device/records/Device';
import { toldMcus } from '../../device/records/SystemInfo';
import { storedProcessors } from '../../device/session/DeviceNumbers';
import { unfinishedUpdates } from './unfinishedUpdates';

const USUAL_TYPE = 1;
/** Types of processors, one for each key that loaders have, and one whose loader takes firmware from everyone. */
const typesToTry: readonly number[] = [1, 2, 10];

/** The processor that a light's firmware is for, as far as anybody has told; else the likeliest. */
export const mcuTypeOf = (device: Device): number => mcuTypesOf(device)[0];

/**
 * Some loaders don't tell what they are, and perhaps another phone has begun the update. Then all
 * come into question, the likeliest first: a loader refuses those who have another key than its own
 * before it takes anything from them.
 */
export function mcuTypesOf(device: Device): readonly [number, ...number[]] {
  const { code, status, config, model, linkedLoader, needsFirmware } = device;
  const told = toldMcus(config.systemInfo)[0]?.mcuType;
  const usual = familyOf(model).firmware?.mcuType(model) ?? USUAL_TYPE;
  if (status?.bootMode && status.mcuType !== undefined) return [status.mcuType];
  const remembered = unfinishedUpdates.of(code)?.mcuType;
  if (!needsFirmware) return [told ?? remembered ?? usual];
  if (linkedLoader === 'blocks') return [BLOCKS_MCU_TYPE];
  const likeliest = told ?? remembered ?? storedProcessors.findFor(code) ?? usual;
  if (radioLoaderOf(likeliest)?.kind !== 'segments') return [likeliest];
  return [likeliest, ...typesToTry.filter((type) => type !== likeliest)];
}
