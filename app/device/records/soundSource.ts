import type { DeviceModel } from '../catalogue/DeviceModel';
import type { DeviceFeature, SoundSourceType } from '../enumerations';

const featureOf: Record<SoundSourceType, DeviceFeature> = {
  inbuiltMicrophone: 'hasBuiltinMIC',
  audioPlayer: 'supportPhoneAudioPlayer',
  phoneMicrophone: 'supportPhoneMIC',
};

const preferred: readonly SoundSourceType[] = [
  'inbuiltMicrophone',
  'audioPlayer',
  'phoneMicrophone',
];

/** Controllers may report a source that their model doesn't have. */
export function resolveSoundSource(model: DeviceModel, reported: SoundSourceType): SoundSourceType {
  const has = (source: SoundSourceType) => model.features.includes(featureOf[source]);
  return has(reported) ? reported : (preferred.find(has) ?? reported);
}
