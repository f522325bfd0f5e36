import type { DeviceModel } from '../catalogue/DeviceModel';
import { Connection } from './Connection';
import { createCodec } from './createCodec';
import type { Transport } from './transports/Transport';

/** Over a transport that is open, in the packets that the model understands there. */
export function connectionOver(transport: Transport, model: DeviceModel): Connection {
  const { codec, kind, mtu } = transport;
  return new Connection(transport, codec ?? createCodec(kind, model, mtu));
}
