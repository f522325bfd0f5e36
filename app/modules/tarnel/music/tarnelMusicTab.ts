import type { MusicType } from '../../../device/enumerations';
import { inOrder } from '../../../device/families/effect';
import type { EffectList } from '../../../device/families/FamilyDescription';
import type { Light } from '../../../light/Light';
import { musicTabWith } from '../../../light/music/musicTab';
import { hasOwnModes, musicConfigOf } from './musicConfigOf';

const modeNames: Readonly<Record<MusicType, string>> = {
  strip: 'Strip Music Mode',
  matrix: 'Matrix Music Mode',
};

/** Each list is made once: a new one with the same content would count as another list. */
const known = new Map<string, EffectList>();

/** The modes that the light lets people make up take the place of its effects for music. */
function ownModes(list: EffectList, light: Light): EffectList {
  const music = musicConfigOf(light);
  if (!list.hasEditor || !music || !hasOwnModes(light)) return list;
  const modes = music.kind === 'strip' ? music.stripModes : music.matrixModes;
  const names = Array.from(
    { length: Math.max(modes.length, 1) },
    (_, index) => `${modeNames[music.kind]} ${index + 1}`,
  );
  const key = [music.kind, names.length, list.controls].join();
  const own = known.get(key) ?? { ...list, effects: inOrder('rhythm', names) };
  known.set(key, own);
  return own;
}

export const tarnelMusicTab = musicTabWith({
  listFor: ownModes,
  loadExtra: async () => (await import('./EditModeButton')).EditModeButton,
});
