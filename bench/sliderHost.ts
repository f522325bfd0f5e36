/*
 * A process with two roads for a page: a real host on the loopback address, and a bare relay that
 * passes each WebSocket message on as one UDP packet. The parent gives the folder and the relay's
 * target port, and gets both addresses back.
 */
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { realSurroundings } from '../host/Surroundings';
import { startHost } from '../host/startHost';

const [, , dataFolder = '', relayTarget] = process.argv;

const host = await startHost({
  dataFolder,
  appVersion: '1.0.0',
  surroundings: realSurroundings({ address: '127.0.0.1', broadcast: '127.255.255.255' }),
  page: (_, response) => void response.end(),
  build: 'bench',
  address: '127.0.0.1',
  port: 0,
});

/** The least that can carry a page's bytes to a controller. */
const relay = new WebSocketServer({ port: 0, host: '127.0.0.1' });
const out = createSocket('udp4');
relay.on('connection', (page) => {
  page.on('message', (data) => out.send(data as Buffer, Number(relayTarget), '127.0.0.1'));
});
// The relay's port is chosen by the system and known only from here on.
await once(relay, 'listening');

process.send?.([host.url, `ws://127.0.0.1:${(relay.address() as AddressInfo).port}`]);
