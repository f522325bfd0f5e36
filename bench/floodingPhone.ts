import { setImmediate as nextTurn } from 'node:timers/promises';
import { poll } from '../app/device/discovery/pollPackets';
import { DISCOVERY_PORT } from '../app/device/protocol';
import { connectLikePage, newPass } from '../tests/hostClient';

const BATCH = 200;

/** A phone whose page has gone mad: it sends as much as it can, and waits for nothing. */
const [, , url = '', address = ''] = process.argv;
const { ready } = connectLikePage(url, undefined, await newPass(url));
const { platform } = await ready;
const socket = await platform.network.openUdp();
process.on('disconnect', () => process.exit());
process.send?.('floods');
for (;;) {
  for (let count = 0; count < BATCH; count += 1) {
    socket.send([poll], address, DISCOVERY_PORT).catch(() => undefined);
    platform.preferences.set('mad', count).catch(() => undefined);
  }
  await nextTurn();
}
