import type { Light } from '../../../light/Light';

type Kept = 'recScene' | 'playlist';

export const isPlayed = ({ state }: Light, kind: Kept, id: number): boolean =>
  state.lfx.modeType === kind && state.lfx.modeId === id;

/** Begins it, unless it goes on already. */
export const play = (light: Light, kind: Kept, id: number): Promise<boolean> =>
  light.change(async (device) => !isPlayed(light, kind, id) && device.setLfxMode(kind, id));
