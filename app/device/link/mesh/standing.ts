import { joiningNode, type KeptNetwork } from '../../mesh/network/KeptNetwork';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';

/** Where a light stands with the user's mesh network. */
export type Standing =
  /** The light belongs to no network: it obeys nobody, passes nothing on, and can be taken in. */
  | 'stranger'
  /** The light was told to join and hasn't answered, so it may be in the network or not. */
  | 'joining'
  /** The light obeys at the address that the network has for it. */
  | 'home'
  /** The light was removed, and may never have heard of that. */
  | 'left'
  /**
   * The light is in a network at a place that only the light knows: a remote control or another phone has brought it
   * in.
   */
  | 'elsewhere';

/**
 * What the phone has stored of a light counts, unless the radio has heard the light outside of all networks since
 * then. Observable.
 */
export function standingOf(
  kept: KeptNetwork,
  { code, outsideMeshAt = 0 }: Pick<Device, 'code' | 'outsideMeshAt'>,
): Standing {
  if (joiningNode(kept, code)) return 'joining';
  const node = nodeOf(kept.network, code);
  if (outsideMeshAt > (node?.createdAt ?? 0)) return 'stranger';
  if (node) return 'home';
  return kept.removed[code.toUpperCase()] === undefined ? 'elsewhere' : 'left';
}
