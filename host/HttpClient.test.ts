/*
 * Runs the HTTP client against real servers on the loopback address. The tests cover the exchange
 * itself, the limits on time and size, and the refusal of addresses that are not public. Loopback
 * is refused as well, so a test that wants an answer names its own server as the client's cloud.
 */
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import type { HttpRequest } from '../app/platform/Http';
import { HttpClient } from './HttpClient';
import { isPublicAddress } from './publicAddress';

/**
 * Port 0 lets the system choose, so the address is known only once the server listens. Connections
 * are cut first, since closing alone would leave open those of a silent or endless answer.
 */
async function serve(listener: RequestListener): Promise<string> {
  const server = createServer(listener);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => {
    server.closeAllConnections();
    server.close();
  });
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

const text = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

test('sends what was asked and gives any status back as an answer', async () => {
  const address = await serve(async (request, response) => {
    if (request.url === '/moved') {
      response.writeHead(302, { Location: '/here' }).end();
      return;
    }
    const body = await new Response(request as never).text().catch(() => '');
    response.writeHead(404, { 'X-Kind': 'test' });
    response.end(`${request.method} ${request.url} ${request.headers['x-app']} ${body}`);
  });
  const http = new HttpClient(address);
  const posted = await http.request({
    method: 'POST',
    url: `${address}/path`,
    headers: { 'X-App': 'lights' },
    body: '{"a":1}',
  });
  expect(posted.status).toBe(404);
  expect(posted.headers['x-kind']).toBe('test');
  expect(text(posted.body)).toBe('POST /path lights {"a":1}');
  // The relative target stays on the cloud's origin, so the second hop may go to loopback too.
  const moved = await http.request({ method: 'GET', url: `${address}/moved` });
  expect(text(moved.body)).toContain('GET /here');
});

test('gives up on a silent server, an endless answer and other kinds of address', async () => {
  const silent = await serve(() => undefined);
  // Five bytes and then silence: the time limit has to hold after an answer has begun, and a limit
  // of 4 bytes is already passed.
  const halfway = await serve((_, response) => void response.write('12345'));
  const endless = await serve((_, response) => {
    const write = () =>
      void response.write(new Uint8Array(1024 * 1024), (error) => error ?? write());
    write();
  });
  // An explicit empty object replaces the 50 ms, so the endless answer meets the default size
  // limit.
  const ask = (url: string, limits: Partial<HttpRequest> = { receiveTimeoutMs: 50 }) =>
    new HttpClient(url).request({ method: 'GET', url, ...limits });
  await expect(ask(silent)).rejects.toThrow('did not answer in time');
  await expect(ask(halfway)).rejects.toThrow();
  await expect(ask(halfway, { maxBytes: 4 })).rejects.toThrow('larger');
  await expect(ask(endless, {})).rejects.toThrow('larger');
  await expect(ask('file:///etc/passwd')).rejects.toThrow('file:');
});

test('reaches no service of this machine or its network but the cloud', async () => {
  let heard = 0;
  const inside = await serve((_, response) => {
    heard += 1;
    response.end('secret');
  });
  // The cloud itself may be asked, but its redirect is judged anew and leads to a refused address.
  const cloud = await serve(
    (_, response) => void response.writeHead(302, { Location: inside }).end(),
  );
  const { port } = new URL(inside);
  for (const url of [
    inside,
    cloud,
    `http://localhost:${port}`,
    `http://2130706433:${port}`,
    `http://0:${port}`,
    `http://[::1]:${port}`,
    `http://[::ffff:127.0.0.1]:${port}`,
    'http://10.0.0.1/',
    'http://192.168.1.1/',
    'http://169.254.169.254/latest/',
    'http://[fe80::1]/',
    'http://[fd00::1]/',
    'http://[64:ff9b::7f00:1]/',
  ]) {
    const asking = new HttpClient(cloud).request({ method: 'GET', url, connectTimeoutMs: 500 });
    await expect(asking, url).rejects.toThrow('no address in the Internet');
  }
  // A rejection alone would not show that no request had arrived.
  expect(heard).toBe(0);
  expect(isPublicAddress('93.184.215.14')).toBe(true);
  expect(isPublicAddress('2606:2800:21f:cb07:6820:80da:af6b:8b2c')).toBe(true);
});
