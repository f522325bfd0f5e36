/*
 * Sends one request with credentials through two redirects on a local server, and checks that they
 * go along within the same origin but not to another.
 */
import { lookup } from 'node:dns';
import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { HttpClient } from './HttpClient';

// All servers of a test stand inside.
vi.mock('./publicAddress', () => ({ checkNumbers: () => undefined, lookupPublic: lookup }));

test('who leads elsewhere does not hand on who the user is', async () => {
  const heard: IncomingHttpHeaders[] = [];
  const server = createServer((request, response) => {
    heard.push(request.headers);
    // `/moved` stays on 127.0.0.1. The next step names `localhost`, which is the same server and
    // port but another origin. `port` is set further down, before any request comes in.
    const next = { '/api': '/moved', '/moved': `http://localhost:${port}/elsewhere` }[
      request.url ?? ''
    ];
    // `/elsewhere` has no entry, so it answers 200 and ends the chain after three requests.
    response.writeHead(next ? 302 : 200, next ? { Location: next } : {}).end();
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => void server.close());
  const { port } = server.address() as AddressInfo;
  const url = `http://127.0.0.1:${port}/api`;
  const headers = { Authorization: 'Basic token', 'S-AccessKey': 'key' };
  await new HttpClient(url).request({ method: 'GET', url, headers });
  expect(heard.map((sent) => [sent.authorization, sent['s-accesskey']])).toEqual([
    ['Basic token', 'key'],
    ['Basic token', 'key'],
    [undefined, undefined],
  ]);
});
