import type { SoundSourceType } from '../../device/enumerations';
import { familyOf } from '../../device/families/familyOf';
import { soundSourcesOf } from '../../device/records/soundSource';
import type { Light } from '../Light';

/** What a light can follow now. The cloud and mesh networks are too slow for sounds of the phone. */
export function reachingSources(light: Light, isSlow = light.isSlow): readonly SoundSourceType[] {
  if (familyOf(light.model).hearsByItself) return ['inbuiltMicrophone'];
  const sources = soundSourcesOf(light.model);
  return isSlow ? sources.filter((source) => source === 'inbuiltMicrophone') : sources;
}
