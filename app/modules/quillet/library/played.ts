import type { Light } from '../../../light/Light';

type Kept = 'recScene' | 'playlist';

/** Which one that is, if it is of this kind. */
export const playedOf = ({ state }: Light, kind: Kept): number | undefined =>
  state.lfx.modeType === kind ? state.lfx.modeId : undefined;

/** Also while a phone draws on the node, which goes on with it afterwards. */
export const isPlayed = (light: Light, kind: Kept, id: number): boolean =>
  playedOf(light, kind) === id;

/** Whether people see it on the node. */
export const isShown = (light: Light, kind: Kept, id: number): boolean =>
  isPlayed(light, kind, id) && !isDrawnOn(light);

/** By any phone. Its app may also have ended without letting go of the node. */
const isDrawnOn = ({ controller }: Light) => controller?.device.config.operationMode === 'tavNet';

/** Begins it, unless it goes on already. */
export const play = (light: Light, kind: Kept, id: number): Promise<boolean> =>
  light.change((device) => {
    const isTaken = isDrawnOn(light);
    return Promise.all([
      isTaken && device.switchOperatingMode('regular'),
      (isTaken || !isPlayed(light, kind, id)) && device.setLfxMode(kind, id),
    ]);
  });
