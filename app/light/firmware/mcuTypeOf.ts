import { familyOf } from '../../device/families/familyOf';
import { BLOCKS_MCU_TYPE } from '../../device/loaders';
import type { Device } from '../../device/records/Device';
import { toldMcus } from '../../device/records/SystemInfo';
import { unfinishedUpdates } from './unfinishedUpdates';

const USUAL_TYPE = 1;

/**
 * The processor that a light's firmware is for. Of a light in its loader, only the loader itself
 * tells, or what was known before; the wrong key would leave it there for ever.
 */
export function mcuTypeOf({ code, status, config, model, linkedLoader }: Device): number {
  const told = toldMcus(config.systemInfo)[0]?.mcuType;
  const remembered = unfinishedUpdates.of(code)?.mcuType;
  const usual = familyOf(model).firmware?.mcuType(model) ?? USUAL_TYPE;
  const ofLoader = status?.bootMode ? (status.mcuType ?? remembered) : undefined;
  const known = ofLoader ?? told ?? remembered;
  return known ?? (linkedLoader === 'blocks' ? BLOCKS_MCU_TYPE : usual);
}
