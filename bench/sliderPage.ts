import { setTimeout as pause } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { connectLikePage } from '../tests/hostClient';

/** Between two values of a finger that moves. */
const EVERY_MS = 2;
const PACKET_BYTES = 32;
const VALUES = 2000;

/** Every packet carries the time it was sent, on the clock that all processes here share. */
function packet(): Uint8Array {
  const bytes = new Uint8Array(PACKET_BYTES);
  new DataView(bytes.buffer).setBigUint64(0, process.hrtime.bigint());
  return bytes;
}

const [, , hostUrl = '', relayUrl = '', target] = process.argv;
const { ready, link } = connectLikePage(hostUrl);
const socket = await (await ready).platform.network.openUdp();
const relay = new WebSocket(relayUrl);
await new Promise((resolve) => relay.once('open', resolve));

// In turns, so that whatever else the machine does hits both alike.
for (let count = 0; count < VALUES; count += 1) {
  await socket.send([packet()], '127.0.0.1', Number(target));
  await pause(EVERY_MS);
  relay.send(packet());
  await pause(EVERY_MS);
}
relay.close();
link.close();
process.exit();
