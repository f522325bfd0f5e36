import { runInAction } from 'mobx';
import { type KeptNetwork, latestNode } from '../../mesh/network/KeptNetwork';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';

/** Where a light stands with the user's mesh network. */
export type Standing =
  /** The light belongs to no network: it obeys nobody, passes nothing on, and can be taken in. */
  | 'stranger'
  /** The light obeys at the address that the network has for it. */
  | 'home'
  /**
   * Only the light knows. A remote control or another phone may have brought it in, it may have joined without an
   * answer, or never have heard that it was removed.
   */
  | 'unclear';

/**
 * What the phone has stored of a light counts, unless the radio has heard the light outside of all networks since
 * then. Observable.
 */
export function standingOf(
  kept: KeptNetwork,
  { code, outsideMeshAt = 0 }: Pick<Device, 'code' | 'outsideMeshAt'>,
): Standing {
  const node = latestNode(kept, code);
  if (outsideMeshAt > (node?.createdAt ?? 0)) return 'stranger';
  return node && node === nodeOf(kept.network, code) ? 'home' : 'unclear';
}

/** The light has just shown whether it belongs to a network. */
export function noteOutside(device: Device, isOutside: boolean): void {
  runInAction(() => {
    device.outsideMeshAt = isOutside ? Date.now() : undefined;
  });
}
