import { type DeviceModel, modelSetting } from '../catalogue/DeviceModel';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import { familyOf } from './familyOf';

const USUAL_CHANNELS = 1800;

/** How many pixels a controller can drive, by how many channels each of them has. */
export function mostPixels(model: DeviceModel, { icChannelCount }: LightDriverTypeParam): number {
  const usual = familyOf(model).pixelChannels ?? USUAL_CHANNELS;
  const channels = Math.max(modelSetting(model, 'maxPixelChannels') ?? usual, 0);
  return Math.floor(channels / Math.max(icChannelCount, 1));
}
