/*
 * Gives each sound source the key of its name; a source without one doesn't compile.
 */
import type { SoundSourceType } from '../../device/enumerations';
import type { TextKey } from '../../l10n/messages';

export const sourceNames: Readonly<Record<SoundSourceType, TextKey>> = {
  audioPlayer: 'musicPlayer',
  phoneMicrophone: 'phoneMicrophone',
  inbuiltMicrophone: 'inBuiltMicrophone',
};
