import type { ConnectionCapability } from '../../enumerations';
import type { Device } from '../../records/Device';
import type { Transport } from './Transport';

export interface TransportRequest {
  device: Device;
  address: string;
  /** The family's code of the heartbeat, for links that need one. */
  heartbeatCode: number;
}

/**
 * How each kind of connection is made; a kind without an entry is never tried. Its code may come when
 * it is first needed.
 */
export type TransportFactories = Partial<
  Record<ConnectionCapability, (request: TransportRequest) => Transport | Promise<Transport>>
>;
