import type { DeviceModel } from '../catalogue/DeviceModel';
import type { DeviceFeature, SoundSourceType } from '../enumerations';

const featureOf: Record<SoundSourceType, DeviceFeature> = {
  inbuiltMicrophone: 'hasBuiltinMIC',
  audioPlayer: 'supportPhoneAudioPlayer',
  phoneMicrophone: 'supportPhoneMIC',
};

const offered: readonly SoundSourceType[] = ['audioPlayer', 'phoneMicrophone', 'inbuiltMicrophone'];

const preferred: readonly SoundSourceType[] = [
  'inbuiltMicrophone',
  'audioPlayer',
  'phoneMicrophone',
];

/** Where the sound for a model can come from, in the order in which it is offered. */
export function soundSourcesOf(model: DeviceModel): readonly SoundSourceType[] {
  return offered.filter((source) => model.features.includes(featureOf[source]));
}

/** Controllers may report a source that their model doesn't have. */
export function resolveSoundSource(model: DeviceModel, reported: SoundSourceType): SoundSourceType {
  const has = (source: SoundSourceType) => model.features.includes(featureOf[source]);
  return has(reported) ? reported : (preferred.find(has) ?? reported);
}
