import type { Light } from '../../../light/Light';

type Kept = 'recScene' | 'playlist';

export const isPlayed = ({ state }: Light, kind: Kept, id: number): boolean =>
  state.lfx.modeType === kind && state.lfx.modeId === id;

/**
 * Begins it, unless it goes on already. An app that showed frames of its own may have ended without letting
 * go of the node.
 */
export const play = (light: Light, kind: Kept, id: number): Promise<boolean> =>
  light.change((device) => {
    const isTaken = light.controller?.device.config.operationMode === 'tavNet';
    return Promise.all([
      isTaken && device.switchOperatingMode('regular'),
      (isTaken || !isPlayed(light, kind, id)) && device.setLfxMode(kind, id),
    ]);
  });
