import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { HttpClient } from './HttpClient';

async function serve(listener: RequestListener): Promise<string> {
  const server = createServer(listener);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => {
    server.closeAllConnections();
    server.close();
  });
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

const http = new HttpClient();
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
  const posted = await http.request({
    method: 'POST',
    url: `${address}/path`,
    headers: { 'X-App': 'lights' },
    body: '{"a":1}',
  });
  expect(posted.status).toBe(404);
  expect(posted.headers['x-kind']).toBe('test');
  expect(text(posted.body)).toBe('POST /path lights {"a":1}');
  const moved = await http.request({ method: 'GET', url: `${address}/moved` });
  expect(text(moved.body)).toContain('GET /here');
});

test('gives up on a silent server, an endless answer and other kinds of address', async () => {
  const silent = await serve(() => undefined);
  const halfway = await serve((_, response) => void response.write('12345'));
  const request = { method: 'GET', receiveTimeoutMs: 50 } as const;
  await expect(http.request({ ...request, url: silent })).rejects.toThrow('did not answer in time');
  await expect(http.request({ ...request, url: halfway })).rejects.toThrow();
  await expect(http.request({ ...request, url: halfway, maxBytes: 4 })).rejects.toThrow('larger');
  await expect(http.request({ ...request, url: 'file:///etc/passwd' })).rejects.toThrow('file:');
});
