import { type DeviceModel, modelSetting } from '../catalogue/DeviceModel';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';

/** Of models that don't tell. */
const USUAL_CHANNELS = 1800;

/** How many pixels a controller can drive, by how many channels each of them has. */
export function mostPixels(model: DeviceModel, { icChannelCount }: LightDriverTypeParam): number {
  const channels = Math.max(modelSetting(model, 'maxPixelChannels') ?? USUAL_CHANNELS, 0);
  return Math.floor(channels / Math.max(icChannelCount, 1));
}
