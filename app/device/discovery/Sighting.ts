import type { LinkHolder } from '../../platform/Bluetooth';
import type { AdvertisedStatus } from '../records/AdvertisedStatus';
import type { MeshAdvert } from './meshAdvert';

/** One controller as it was last heard over one kind of connection. */
export interface Sighting {
  /** The device's code, the same over every connection. */
  code: string;
  model: number;
  /** As the controller calls itself; empty when it doesn't say. */
  name: string;
  /** Where it can be reached. */
  address: string;
  /** By the page's own clock, `performance.now()`. */
  heardAt: number;
  status?: AdvertisedStatus | undefined;
  rssi?: number | undefined;
  mesh?: MeshAdvert | undefined;
  /** Who else has the controller's only radio link. */
  heldBy?: LinkHolder | undefined;
}
