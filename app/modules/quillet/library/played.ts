import type { Light } from '../../../light/Light';

type Kept = 'recScene' | 'playlist';

/** Also while a phone draws on the node, which goes on with it afterwards. */
export const isPlayed = ({ state }: Light, kind: Kept, id: number): boolean =>
  state.lfx.modeType === kind && state.lfx.modeId === id;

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
