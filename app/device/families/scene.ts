/*
 * Describes strips whose reports need a second look once all items are read. `assume` gives the
 * record before any report, and `settle` corrects the version and the driver afterwards. Model 134
 * replaces the report with one that settles through `readMode`, which does the same and then also
 * reads the operating mode.
 */
import { OperationMode } from '../enumerations';
import { usualSlots } from '../operations/slots';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import { itemReport, settleVersion } from '../records/itemReport';
import {
  defaultLightDriver,
  findLightDriverTypeParam,
  reconcileDriverVariant,
} from '../records/LightDriverTypeParam';
import { defaultLightsConfig } from '../records/LightsConfigData';
import type { ReportedConfig } from '../records/ReportedConfig';
import type { ReportSource } from '../records/ReportForm';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { sceneOperations } from './sceneOperations';

/** The mode in which another program tells the light what to show. */
const readMode = (config: ReportedConfig) => {
  // This function takes the place of `settle` for its variant, so it has to call it.
  settle(config);
  // A missing or empty `extra` leaves the mode as it was.
  if (config.extra?.length) config.operationMode = modeOf(config.extra[0] as number);
};

function modeOf(code: number): OperationMode {
  // An unknown code counts as `regular`.
  const mode = OperationMode.fromCode(code, 'regular');
  // People can't switch these lights to that mode.
  return mode === 'tavNet' ? 'regular' : mode;
}

/** Until the light reports, it counts as driven like the last time. */
function assume({ lastDriver }: ReportSource): Partial<DeviceConfigData> {
  // Nothing is added without a last driver, so the usual defaults stand.
  if (lastDriver === undefined) return {};
  const lightsDriverType = findLightDriverTypeParam(lastDriver, defaultLightDriver);
  return { ports: new Map([[1, { ...defaultLightsConfig(), lightsDriverType }]]) };
}

/**
 * Runs after the items because the driver and the order of the channels must both be known. Some
 * drivers look alike and only the order tells them apart: driver 13 with order 124 becomes driver
 * 4.
 */
function settle(config: ReportedConfig): void {
  settleVersion(config);
  const lights = config.ports.get(1);
  // A report may lack the light or one of the two values, and then the driver stays as read.
  if (!lights?.lightsDriverType || !lights.colorChannelOrder) return;
  const { lightsDriverType, colorChannelOrder } = lights;
  lights.lightsDriverType = reconcileDriverVariant(lightsDriverType, colorChannelOrder);
}

/** Strips that set the scene in a room: their page shows the place that they light. */
export const scene: FamilyDescription = {
  ...commonFamily,
  operations: sceneOperations,
  name: 'scene',
  models: [121],
  namesPort: new Set([
    'turnOnOff',
    'setLightsBrightness',
    'setWhiteLightBrightness',
    'setSolidWhiteBrightness',
    'setSolidColor',
    'setLfxMode',
    'setLfxColor',
    'setLfxSpeed',
    'setLfxPixelCount',
    'setLfxDir',
    'playPauseLfx',
    'applyLightsConfig',
    'setLfxGradient',
    'saveDiyLfx',
    'favoriteLfx',
    'updateFavoriteLfxList',
    'detectLedColorChannel',
    'setLedColorChannelOrder',
  ]),
  report: itemReport({ assume, settle }),
  firmware: { promptKey: 'SceneUi', canBeForced: true, mcuType: () => 1 },
  favorites: [{ holds: 'all', ...usualSlots }],
  colorPresets: 'scene',
  hasScene: true,
  ownEffects: {
    mostColors: () => 14,
    wantsAll: false,
    isNumbered: false,
    wholeCount: 1,
    gradient: 'shared',
  },
  variants: {
    134: {
      report: itemReport({ assume, settle: readMode }),
      modes: ['pc'],
      mixesWhite: true,
      isBuiltIn: true,
    },
  },
};
