import { modelSetting } from '../../../device/catalogue/DeviceModel';
import type { MusicType } from '../../../device/enumerations';
import { effectsOf } from '../../../device/families/effectsOf';
import type { MusicConfig } from '../../../device/records/MusicConfig';
import type { Light } from '../../../light/Light';

const featureOf: Readonly<Record<MusicType, number>> = { strip: 1, matrix: 2 };

/** How the light turns music into light, as it has told itself. */
export function musicConfigOf({ speaker }: Light): MusicConfig | undefined {
  return speaker?.config.behavior?.musicConfig;
}

/** Whether people can make up themselves what its colors do with music. */
export function hasMusicLayout({ model, state }: Light): boolean {
  return effectsOf(model, state.lightsDriverType).some(({ hasEditor }) => hasEditor === true);
}

/** Models know strips, matrices or both. */
export function hasOwnModes(light: Light): boolean {
  const music = musicConfigOf(light);
  const features = modelSetting(light.model, 'musicFeature') ?? 0;
  return hasMusicLayout(light) && music !== undefined && (features & featureOf[music.kind]) !== 0;
}
