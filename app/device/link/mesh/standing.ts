import { joiningNode, type KeptNetwork } from '../../mesh/network/KeptNetwork';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';

/** Where a light stands with the user's mesh network. */
export type Standing =
  /** It belongs to no network: neither does it obey, nor does it pass anything on. It can be taken in. */
  | 'stranger'
  /** It was told to join and hasn't answered, so it may be in the network or not. */
  | 'joining'
  /** It obeys at the address that the network has for it. */
  | 'home'
  /** It was removed, and may never have heard of that. */
  | 'left'
  /** It is in a network at a place that only the light knows: a remote control or another phone has brought it in. */
  | 'elsewhere';

/** What is stored of a light counts until the radio has heard it outside of all networks since. Observable. */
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
