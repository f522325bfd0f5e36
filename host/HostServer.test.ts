/*
 * Starts real hosts on loopback addresses, with a simulated platform behind them, and connects to
 * them with the client code of the page. serve starts a host and openPage connects to it, and both
 * leave their cleanup to the end of the running test. Tests that restart a host reuse its port, so
 * that the page finds it again, while the page file tells the new host which page was served last.
 * Other tests send their own HTTP, WebSocket or TCP requests to see who is let in and who is
 * refused.
 */
import { createHmac } from 'node:crypto';
import { once } from 'node:events';
import { readFile } from 'node:fs/promises';
import { createServer, request } from 'node:http';
import { connect } from 'node:net';
import { dirname, join } from 'node:path';
import { when } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { newestWins } from '../app/base/newestWins';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import {
  type ConnectedHost,
  connectToHost,
  type HostConnection,
} from '../app/platform/host/connectToHost';
import { SOCKET_PATH, TOKEN_PATH } from '../app/platform/host/protocol';
import type { News, OtherPhones } from '../app/platform/OtherPhones';
import { LocalStore } from '../app/store/LocalStore';
import { schema } from '../app/store/schema';
import { groupTable } from '../app/store/tables/devices';
import { connectLikePage, newPass } from '../tests/hostClient';
import { type TestPlatform, temporaryFolder, testPlatform } from '../tests/testPlatform';
import { sceneStrip } from '../virtual/controllers/models';
import { VirtualRadio } from '../virtual/radio/VirtualRadio';
import { Entrance } from './Entrance';
import type { HostPlatform } from './HostPlatform';
import { HostServer, type HostServerOptions, MOST_PHONES } from './HostServer';
import { hostPlatform } from './hostFixture';
import { ownCertificate } from './ownCertificate';
import { MOST_STRANGERS } from './Strangers';
import { whenWritten, writeWhole } from './writeWhole';

const bytes = (...values: number[]) => Uint8Array.from(values);

/**
 * Port 0 lets the system choose a free one, which a test can hand to a second call to play a
 * restart. Without a page file, the host learns of no last page and keeps none. Whatever is given
 * in options replaces the defaults, openPhone and the address included.
 */
async function serve(
  platform: TestPlatform,
  port = 0,
  build = 'one',
  {
    pageFile,
    problems = ['The lamp is off'],
    ...options
  }: Partial<HostServerOptions> & { pageFile?: string; problems?: string[] } = {},
): Promise<HostServer> {
  // The last one on the same data may still write.
  if (pageFile) await whenWritten(dirname(pageFile));
  // Made once for each host, so all phones of it share one platform unless a test brings its own
  // openPhone.
  const ofHost = hostPlatform(platform, problems);
  const server = await HostServer.start({
    openPhone: async () => ({
      platform: ofHost,
      lastPage: pageFile && (await readFile(pageFile, 'utf8').catch(() => undefined)),
      keepLastPage: newestWins(async ({ id }: { id: string }) => {
        if (pageFile) await writeWhole(pageFile, id);
      }),
      close: async () => undefined,
    }),
    page: (_, response) => void response.end('<html>'),
    build,
    address: '127.0.0.1',
    port,
    ...options,
  });
  // Several tests close their host earlier themselves, so closing has to work a second time.
  onTestFinished(() => server.close());
  return server;
}

const originOf = (server: HostServer) => `http://127.0.0.1:${server.port}`;

/**
 * Gives no pass of its own, so two pages opened this way at one host are the same phone, and the
 * later one replaces the earlier one. The result holds the link as well as what arrives once the
 * page is connected.
 */
async function openPage(server: HostServer): Promise<HostConnection & ConnectedHost> {
  const connection = connectLikePage(originOf(server));
  onTestFinished(() => connection.link.close());
  return { ...connection, ...(await connection.ready) };
}

test('a page reaches the whole platform', async () => {
  const outside = testPlatform({ settings: { hotspotPassword: '1234' } });
  const { platform, problems } = await openPage(await serve(outside));
  expect(problems).toEqual(['The lamp is off']);
  expect(platform.settings).toEqual({ hotspotPassword: '1234' });
  expect(platform.phone).toMatchObject({ systemName: 'test', languages: ['en'] });
  expect(await platform.network.info()).toMatchObject({ address: '10.0.0.2' });
  expect(await platform.network.wifiName()).toBe('Home');
  expect(await platform.network.gateway()).toBe('10.0.0.1');

  // The bytes are spread into plain arrays, so that the comparison doesn't depend on the class of
  // array that arrives.
  await platform.files.write('a/b', bytes(1, 2));
  expect([...((await platform.files.read('a/b')) ?? [])]).toEqual([1, 2]);
  expect(await platform.files.read('none')).toBeUndefined();
  await platform.preferences.set('names', ['x']);
  expect(await platform.preferences.load()).toEqual({ names: ['x'] });
  expect(await platform.keyStore.decrypt(await platform.keyStore.encrypt('hidden'))).toBe('hidden');
  await expect(platform.http.request({ method: 'GET', url: 'http://x' })).rejects.toThrow(
    'http://x',
  );
  // The platform was made without a radio. The error must cross the connection with its name and
  // code, not just with its message.
  await expect(platform.bluetooth.openAdapter()).rejects.toMatchObject({
    name: 'BluetoothError',
    code: '-1',
  });
});

test('datagrams pass both ways, and a closed socket sends no more', async () => {
  const outside = testPlatform();
  const { platform } = await openPage(await serve(outside));
  const lamp = await outside.simulated.join('10.0.0.3').openUdp({ port: 5000 });
  // The lamp answers each datagram with the same bytes and then a 9. Sending 1 and 2 therefore
  // gives 1, 9, 2, 9, which is why the test waits for four and can check their order.
  lamp.onDatagram(({ address, port, data }) => void lamp.send([data, bytes(9)], address, port));

  const socket = await platform.network.openUdp({ port: 6000 });
  const heard: number[][] = [];
  const answered = new Promise<void>((resolve) => {
    socket.onDatagram(({ address, port, data }) => {
      heard.push([...data]);
      expect([address, port]).toEqual(['10.0.0.3', 5000]);
      if (heard.length === 4) resolve();
    });
  });
  await socket.send([bytes(1), bytes(2)], '10.0.0.3', 5000);
  await answered;
  expect(heard).toEqual([[1], [9], [2], [9]]);
  // The port is taken as long as the first socket is open. Opening it again at the end shows that
  // close has also released it at the host.
  await expect(platform.network.openUdp({ port: 6000 })).rejects.toThrow('in use');
  await socket.close();
  await expect(socket.send([bytes(1)], '10.0.0.3', 5000)).rejects.toThrow('closed');
  await platform.network.openUdp({ port: 6000 });
});

test('a page that loses its host comes back by itself, and nothing it waited for hangs', async () => {
  // This request never gets an answer, so it is sure to be waiting when the host goes.
  const outside = testPlatform({
    http: { request: () => new Promise(() => undefined) },
  });
  const pageFile = join(await temporaryFolder(onTestFinished), 'page');
  const server = await serve(outside, 0, 'one', { pageFile });
  const { port } = server;
  const { platform, link } = await openPage(server);
  const database = await platform.databases.open('lights.db');
  await database.execute('CREATE TABLE IF NOT EXISTS notes (text TEXT)');
  const socket = await platform.network.openUdp({ port: 6000 });
  const closed = new Promise((resolve) => socket.onClosed(resolve));

  const endless = platform.http.request({ method: 'GET', url: 'http://never' });
  // The host goes between the two statements. The second one fails, and the first must not stay:
  // the table is found empty after the restart.
  const halfDone = database.transaction(async (executor) => {
    await executor.execute('INSERT INTO notes (text) VALUES (?)', ['half']);
    await server.close();
    await executor.execute('INSERT INTO notes (text) VALUES (?)', ['second']);
  });
  await expect(halfDone).rejects.toThrow('lost');
  await expect(endless).rejects.toThrow('lost');
  expect(await closed).toBeInstanceOf(Error);
  expect(link.state).toBe('reconnecting');
  await expect(platform.files.list('')).rejects.toThrow('lost');
  // Both calls are rejected, yet the choice isn't forgotten. When the page is connected again it
  // hands over the later value, so that blue arrives and red doesn't.
  for (const color of ['red', 'blue']) {
    await expect(platform.preferences.set('color', color)).rejects.toThrow('lost');
  }

  // The copy keeps the same preferences, databases and network behind the new host and changes the
  // settings only. The page that is already open has to take these over without loading anew.
  const moved = { ...outside, settings: { cloudAddress: 'http://moved' } };
  await serve(moved, port, 'one', { pageFile });
  await when(() => link.state === 'connected');
  await expect.poll(() => outside.preferences.load()).toEqual({ color: 'blue' });
  expect(platform.settings).toEqual({ cloudAddress: 'http://moved' });
  expect(await database.query('SELECT text FROM notes')).toEqual([]);
  // Works only if the first host released the port when it went, as both hosts use the same
  // simulated network.
  await platform.network.openUdp({ port: 6000 });
});

test('a page that found no radio, or lost it, searches with the one that its host comes back with', async () => {
  const pageFile = join(await temporaryFolder(onTestFinished), 'page');
  const server = await serve(testPlatform(), 0, 'one', { pageFile });
  const { port } = server;
  const { platform, link } = await openPage(server);
  const { scanner, manager } = discoveryOn(platform.network, platform.bluetooth);
  scanner.startScan('home page');
  // The first host has no radio, so the scan meets an obstacle. It is never started again below:
  // it has to go on by itself once a host brings a radio.
  await expect.poll(() => scanner.obstacleTo('ble')).toBe('off');
  await server.close();

  const radio = new VirtualRadio();
  radio.place(sceneStrip());
  const second = await serve(testPlatform({ bluetooth: radio }), port, 'one', { pageFile });
  await when(() => link.state === 'connected');
  await expect.poll(() => manager.seen).toHaveLength(1);
  expect(scanner.obstacleTo('ble')).toBeUndefined();
  await second.close();

  // Placed while no host runs, so the number of lights seen can go from one to two only through a
  // search at the third host.
  radio.place(sceneStrip());
  await serve(testPlatform({ bluetooth: radio }), port, 'one', { pageFile });
  await expect.poll(() => manager.seen, { timeout: 3000 }).toHaveLength(2);
});

// Each row changes one thing against the first host, which has the build 'one', the lamp problem
// and the file 'page'.
test.each([
  ['has another version', 'two', ['The lamp is off'], 'page'],
  ['tells of something new that went wrong', 'one', ['The lights are lost'], 'page'],
  ['has other data', 'one', ['The lamp is off'], 'page of others'],
])('a page loads anew when its host %s', async (_, build, problems, file) => {
  const folder = await temporaryFolder(onTestFinished);
  const server = await serve(testPlatform(), 0, 'one', { pageFile: join(folder, 'page') });
  const { port } = server;
  const newer = testPlatform();
  const chosen = { theme: 'dark', size: 2 };
  // The page's reload function resolves this promise, so a page that doesn't ask to be loaded anew
  // lets the test run into its time limit.
  const reloaded = new Promise<void>((reload) => {
    const { link, ready } = connectLikePage(originOf(server), reload);
    onTestFinished(() => link.close());
    ready.then(async ({ platform: { preferences } }) => {
      await server.close();
      // The host is closed by now, so these calls fail. The failures are swallowed here, because
      // what counts is whether the values reach the next host.
      for (const [key, value] of Object.entries(chosen)) {
        preferences.set(key, value).catch(() => undefined);
      }
      await serve(newer, port, build, { problems, pageFile: join(folder, file) });
    });
  });
  await reloaded;
  // What was chosen while the host was away isn't lost, unless another page knows better.
  expect(await newer.preferences.load()).toEqual(file === 'page' ? chosen : {});
});

test('transactions keep or undo what the page did', async () => {
  const { platform } = await openPage(await serve(testPlatform()));
  const database = await platform.databases.open('lights.db');
  await database.execute('CREATE TABLE IF NOT EXISTS notes (text TEXT)');
  const kept = await database.transaction(async (executor) => {
    await executor.execute('INSERT INTO notes (text) VALUES (?)', ['kept']);
    return 'done';
  });
  expect(kept).toBe('done');
  // The second statement names a table that doesn't exist. Its failure must take back the insert
  // before it, so that only the row of the first transaction is left.
  const failing = database.transaction(async (executor) => {
    await executor.execute('INSERT INTO notes (text) VALUES (?)', ['undone']);
    await executor.execute('DELETE FROM nowhere');
  });
  await expect(failing).rejects.toThrow('nowhere');
  expect(await database.query('SELECT text FROM notes')).toEqual([{ text: 'kept' }]);

  // Neither waits for the other. The transaction was asked for second and must see the table
  // already emptied, so the order of asking has to hold between single statements and
  // transactions.
  const [, seen] = await Promise.all([
    database.execute('DELETE FROM notes'),
    database.transaction((executor) => executor.query('SELECT text FROM notes')),
  ]);
  expect(seen).toEqual([]);
});

test('the page that was opened last is served', async () => {
  const server = await serve(testPlatform());
  const first = await openPage(server);
  // Taken by the first page and needed by the second. The second can open the same port only after
  // the host has closed what belonged to the replaced page.
  const socket = await first.platform.network.openUdp({ port: 6000 });
  const closed = new Promise((resolve) => socket.onClosed(resolve));
  const second = await openPage(server);
  await closed;
  await when(() => first.link.state === 'replaced');
  await second.platform.network.openUdp({ port: 6000 });
  await expect(first.platform.files.list('')).rejects.toThrow('lost');

  // A page that replaced another can be replaced in turn, and the newest one still works.
  const again = await openPage(server);
  await when(() => second.link.state === 'replaced');
  expect(await again.platform.files.list('')).toEqual([]);
});

test('each phone has the app to itself, and the ninth waits until one of them has gone', async () => {
  const outside = testPlatform();
  const opened = new Map<string, HostPlatform>();
  // Here each phone gets a platform of its own, found again by its id, while the network behind
  // them is shared.
  const server = await serve(outside, 0, 'one', {
    openPhone: async (id) => {
      const platform = opened.get(id) ?? hostPlatform({ network: outside.network });
      opened.set(id, platform);
      const nothing = async () => undefined;
      return { platform, keepLastPage: nothing, close: nothing };
    },
  });
  const phones = [];
  for (let count = 0; count < MOST_PHONES; count += 1) {
    // A new pass for each connection makes the host see different phones. Without it, each page
    // would replace the one before.
    const phone = connectLikePage(originOf(server), undefined, await newPass(originOf(server)));
    onTestFinished(() => phone.link.close());
    phones.push({ ...phone, ...(await phone.ready) });
  }
  // All write before the first one reads. If two phones shared their preferences, one of them
  // would find the number of the other.
  for (const [index, { platform }] of phones.entries()) {
    await platform.preferences.set('number', index);
  }
  expect(opened.size).toBe(MOST_PHONES);
  for (const [index, { platform, link }] of phones.entries()) {
    expect(link.state).toBe('connected');
    expect(await platform.preferences.load()).toEqual({ number: index });
  }

  const late = connectLikePage(originOf(server), undefined, await newPass(originOf(server)));
  onTestFinished(() => late.link.close());
  await when(() => late.link.state === 'full');
  // The waiting page gets in by itself as soon as a place is free. It finds empty preferences, so
  // it has taken over the place of the fourth phone but not its data.
  phones[3]?.link.close();
  expect(await (await late.ready).platform.preferences.load()).toEqual({});
});

test('of two phones that change a light at the same moment, the later one hears that they crossed', async () => {
  const server = await serve(testPlatform());
  const open = async () => {
    const phone = connectLikePage(originOf(server), undefined, await newPass(originOf(server)));
    onTestFinished(() => phone.link.close());
    return (await phone.ready).platform.otherPhones as OtherPhones;
  };
  const phones = [await open(), await open()] as const;
  // Both listen before either tells, so that no news can pass unheard.
  const heard = phones.map((phone) => new Promise<News>((resolve) => phone.onChanged(resolve)));
  phones[0].tellChanged('shelf', ['isLightOn', 'speed']);
  phones[1].tellChanged('shelf', ['isLightOn']);
  // Both phones changed isLightOn. The first hears of it as a plain change. The second hears that
  // speed was changed too, and that isLightOn crossed with its own change.
  expect(await Promise.all(heard)).toEqual([
    { id: 'shelf', asked: ['isLightOn'], crossed: [] },
    { id: 'shelf', asked: ['speed'], crossed: ['isLightOn'] },
  ]);
});

test.each(['another one was served', 'another one was served, and the host began anew'])(
  'a page that slept while %s begins anew',
  async (meanwhile) => {
    const outside = testPlatform();
    const pageFile = join(await temporaryFolder(onTestFinished), 'page');
    const server = await serve(outside, 0, 'one', { pageFile });
    const origin = originOf(server);
    let isAsleep = false;
    let isAnew = false;
    let socket: WebSocket | undefined;
    // Connects without the usual helper, because the test needs the socket in its hands to cut it
    // and to refuse new ones.
    const { link, ready } = connectToHost({
      origin,
      languages: ['en'],
      phone: Promise.resolve({ systemName: 'test', systemVersion: '', screen: [1, 1] }),
      reload: () => {
        isAnew = true;
      },
      openSocket: (url) => {
        // Each attempt to come back fails while the phone sleeps. The flag is set before the
        // socket is cut, so that no attempt slips through in between.
        if (isAsleep) throw new Error('The phone sleeps');
        socket = new WebSocket(url, { origin });
        return socket as unknown as globalThis.WebSocket;
      },
    });
    onTestFinished(() => link.close());
    await ready;
    isAsleep = true;
    socket?.terminate();

    const other = await openPage(server);
    await other.platform.network.openUdp({ port: 6000 });
    other.link.close();
    // The port is free again only when the host has cleaned up after the other page. The sleeper
    // must not wake before that.
    await expect.poll(() => outside.network.openUdp({ port: 6000 })).toBeDefined();
    if (meanwhile.includes('anew')) {
      const { port } = server;
      await server.close();
      // A host that has just started knows of the other page only through this file.
      await serve(outside, port, 'one', { pageFile });
    }
    isAsleep = false;
    await expect.poll(() => isAnew).toBe(true);
  },
);

test('only the app itself, with the token of this start, is let in', async () => {
  const server = await serve(testPlatform());
  const origin = originOf(server);
  const ask = (headers: Record<string, string>) =>
    new Promise<number | undefined>((resolve) => {
      request(origin + TOKEN_PATH, { headers }, (answer) => {
        // The body is of no interest but has to be read off, or the connection would stay
        // occupied.
        answer.resume();
        resolve(answer.statusCode);
      }).end();
    });
  // A request that names no origin passes. One sent from a foreign page gets 403, and one for a
  // host name that isn't this host's gets 421.
  expect(await ask({})).toBe(200);
  expect(await ask({ Origin: 'http://elsewhere.example' })).toBe(403);
  expect(await ask({ 'Sec-Fetch-Site': 'cross-site' })).toBe(403);
  expect(await ask({ Host: `elsewhere.example:${server.port}` })).toBe(421);
  // Browsers keep cookies for each host name, so one browser would look like two phones if both
  // names were served.
  const other = await fetch(origin.replace('127.0.0.1', 'localhost'), { redirect: 'manual' });
  expect(other.headers.get('location'), 'The same browser is one phone').toBe(`${origin}/`);

  const { token } = await (await fetch(origin + TOKEN_PATH)).json();
  // Resolves with the error's message instead of rejecting, so that a refusal can be compared like
  // any other result.
  const enter = (withToken: string, options: { origin?: string; headers?: object }) =>
    new Promise<string>((resolve) => {
      const url = `${origin.replace('http', 'ws')}${SOCKET_PATH}?token=${withToken}&takeOver=true`;
      const socket = new WebSocket(url, options as object);
      socket.on('open', () => {
        socket.close();
        resolve('let in');
      });
      socket.on('error', (error) => resolve(error.message));
    });
  expect(await enter(token, { origin })).toBe('let in');
  // One thing is wrong in each case: no token, one of the right length but with other letters, no
  // origin, a foreign origin. In the last case Origin and Host agree with each other, so comparing
  // just these two would not be enough.
  for (const [given, options] of [
    ['', { origin }],
    [`${token.slice(1)}A`, { origin }],
    [token, {}],
    [token, { origin: 'http://elsewhere.example' }],
    [token, { origin: 'http://elsewhere.example', headers: { Host: 'elsewhere.example' } }],
  ] as const) {
    expect(await enter(given, options)).toContain('403');
  }
});

test('a page that goes while it connects a light leaves no link behind', async () => {
  // Connecting takes 200 ms, long enough for the page to go in the middle of it.
  const radio = new VirtualRadio({ connectMs: 200 });
  const { id } = radio.place(sceneStrip());
  const server = await serve(testPlatform({ bluetooth: radio }));
  const { platform, link } = await openPage(server);
  const connecting = platform.bluetooth.connect(id, 5000).catch(() => undefined);
  // Waiting for this answer gives the connect request sent before it time to reach the host. It
  // also leaves a search running that has to end with the page.
  await platform.bluetooth.startDiscovery({ clear: false, aliveMs: 1000 });
  link.close();
  await connecting;

  const next = await openPage(server);
  const states: boolean[] = [];
  next.platform.bluetooth.onConnectionState(({ connected }) => states.push(connected));
  expect((await next.platform.bluetooth.adapterState()).discovering).toBe(false);
  await next.platform.bluetooth.connect(id, 1000);
  // A link left over from the first page could add a state of its own or keep the light from
  // connecting. Exactly one connection must be reported.
  expect(states).toEqual([true]);
});

test('others in the network come with encryption or without, on the same port', async () => {
  const folder = await temporaryFolder(onTestFinished);
  const certificate = await ownCertificate(join(folder, 'certificate.pem'));
  const entrance = new Entrance(new Uint8Array(32));
  const server = await serve(testPlatform(), 0, 'one', {
    address: '0.0.0.0',
    certificate,
    entrance,
  });
  // Makes Node's clients accept the certificate that was made for this test. The variable applies
  // to the whole process and is therefore put back at the end.
  vi.stubEnv('NODE_TLS_REJECT_UNAUTHORIZED', '0');
  onTestFinished(() => void vi.unstubAllEnvs());
  for (const scheme of ['https', 'http']) {
    const { link, ready } = connectLikePage(originOf(server).replace('http', scheme));
    expect((await ready).problems).toHaveLength(1);
    link.close();

    const outside = `${scheme}://127.0.0.2:${server.port}/${entrance.key}`;
    const cookie = (await fetch(outside, { redirect: 'manual' })).headers.get('set-cookie');
    // What was given encrypted must not be read on the way later.
    expect(cookie?.includes('; Secure'), scheme).toBe(scheme === 'https');
  }

  // Without encryption, its browser shows no pass that was given with it.
  const origin = `https://127.0.0.2:${server.port}`;
  const entered = await fetch(`${origin}/${entrance.key}`, { redirect: 'manual' });
  const pass = entered.headers.get('set-cookie')?.split(';')[0] ?? '';
  const headers = { Cookie: pass };
  const { token } = await (await fetch(origin + TOKEN_PATH, { headers })).json();
  const address = `${origin.replace('http', 'ws')}${SOCKET_PATH}?token=${token}`;
  const socket = new WebSocket(address, { origin, headers });
  onTestFinished(() => socket.terminate());
  // The answer that opens the socket sets a cookie as well, and it can be read only from the
  // headers of this event.
  const [upgraded] = await once(socket, 'upgrade');
  const Cookie = upgraded.headers['set-cookie'][0].split(';')[0];
  // Sent without encryption and with nothing but that cookie. The host must lead the browser back
  // to the encrypted address instead of asking for the key.
  const plain = await fetch(origin.replace('https', 'http'), {
    headers: { Cookie },
    redirect: 'manual',
  });
  expect([plain.status, plain.headers.get('location')]).toEqual([302, `${origin}/`]);
});

test('other machines get nothing without the key, and are asked for it once', async () => {
  const entrance = new Entrance(new Uint8Array(32));
  // Stands for the address of this machine in its network.
  const server = await serve(testPlatform(), 0, 'one', { address: '0.0.0.0', entrance });
  const outside = `http://127.0.0.2:${server.port}`;
  const ask = (path: string, headers: Record<string, string> = {}) =>
    fetch(outside + path, { headers, redirect: 'manual' });
  // The start page, an asset, the token, an empty key and wrong keys in both spellings get the
  // same answer, so nothing tells them apart.
  for (const path of [
    '/',
    '/assets/main.js',
    TOKEN_PATH,
    '/?key=',
    '/aaaaaaaa',
    '/?key=aaaaaaaa',
  ]) {
    const refused = await ask(path);
    expect(refused.status, path).toBe(401);
    expect(await refused.text()).toContain('Which key?');
  }
  // The key itself is no pass: it has to be entered through the address, which gives a cookie in
  // exchange.
  expect(
    (await ask(TOKEN_PATH, { Cookie: `entrance-${server.port}=${entrance.key}` })).status,
  ).toBe(401);
  expect((await fetch(originOf(server) + TOKEN_PATH)).status).toBe(200);

  // The key may stand in the path or in the query. There a plus is read as a space and the letters
  // are capitals, as a phone's keyboard may write them, and it still has to fit.
  for (const path of [`/${entrance.key}`, `/?key=+${entrance.key.toUpperCase()}`]) {
    const entered = await ask(path);
    // The redirect to / takes the key out of the address that the browser shows.
    expect([entered.status, entered.headers.get('location')]).toEqual([303, '/']);
    const Cookie = entered.headers.get('set-cookie')?.split(';')[0] ?? '';
    const later = await ask(TOKEN_PATH, { Cookie });
    expect(later.status).toBe(200);
    // Whoever uses the app never types the key again.
    expect(later.headers.get('set-cookie')).toBe(entered.headers.get('set-cookie'));
  }
  // All phones once had the same proof that they knew the key.
  const proof = createHmac('sha256', new Uint8Array(32)).update('proof').digest('base64url');
  // A cookie of this kind still opens the door, and the answer replaces it with one whose name
  // begins with phone-.
  const older = await ask('/', { Cookie: `entrance-${server.port}=${proof}` });
  expect([older.status, older.headers.get('set-cookie')]).toEqual([
    200,
    expect.stringMatching(/^phone-/),
  ]);
});

test('a phone stays the same when its host has lost its secret, or is found at another address', async () => {
  // Takes what stands between the equals sign and the first dot of the cookie: phone-a=b7.x gives
  // b7. Without such a cookie it gives an empty text.
  const phoneIn = (answer: Response) =>
    /=(\w+)\./.exec(answer.headers.get('set-cookie') ?? '')?.[1] ?? '';
  const before = new Entrance(new Uint8Array(32));
  const old = await serve(testPlatform(), 0, 'one', { address: '0.0.0.0', entrance: before });
  const first = await fetch(`http://127.0.0.2:${old.port}/${before.key}`, { redirect: 'manual' });
  const Cookie = first.headers.get('set-cookie')?.split(';')[0] ?? '';

  // Another secret, so cookies of the first host prove nothing here, but the phone's id is on the
  // list of those known. The old cookie alone gets 401. Together with the right key, it brings
  // back the same id.
  const entrance = new Entrance(new Uint8Array(32).fill(1), () => [phoneIn(first)]);
  const { port } = await serve(testPlatform(), 0, 'one', { address: '0.0.0.0', entrance });
  const ask = (path: string, cookie = Cookie) =>
    fetch(`http://127.0.0.2:${port}${path}`, { headers: { Cookie: cookie }, redirect: 'manual' });
  expect((await ask('/')).status).toBe(401);
  expect(phoneIn(await ask(`/${entrance.key}`))).toBe(phoneIn(first));
  // Nobody else becomes it, nor gets a folder of the host's own.
  for (const other of ['phone-a=..', 'phone-a=earlier.x', Cookie.replace(/=../, '=00')]) {
    // Tried are two dots, an id that isn't on the list, and the real id with its first two
    // characters changed to 00.
    expect(phoneIn(await ask(`/${entrance.key}`, other))).not.toBe(phoneIn(first));
  }
  // Its browser gives no pass to a host that has got another address, or is another machine.
  const own = () => `/${entrance.lendKey(phoneIn(first))}`;
  const newcomer = await ask(`/${entrance.key}`, '');
  const pass = newcomer.headers.get('set-cookie')?.split(';')[0] ?? '';
  // A lent key is made for one phone and wins over the pass of another. Each round asks for a new
  // one, since a key that has been used is refused afterwards.
  for (const cookie of ['', pass]) expect(phoneIn(await ask(own(), cookie))).toBe(phoneIn(first));
  const lent = own();
  const here = await fetch(`http://127.0.0.1:${port}${lent}`, { redirect: 'manual' });
  expect(phoneIn(here)).toBe(phoneIn(first));
  // Who finds the address later, in a picture of the terminal, finds nothing.
  expect((await ask(lent, '')).status).toBe(401);
  const late = own();
  // 60 × 60 × 1000 ms are one hour, and one more millisecond is past it. Only the date moves:
  // timers go on as usual, so the requests still finish.
  vi.setSystemTime(Date.now() + 3_600_001);
  onTestFinished(() => void vi.useRealTimers());
  expect((await ask(late, '')).status).toBe(401);
  // Who has a valid pass isn't turned away for a mistyped key, and stays the same phone.
  expect(phoneIn(await ask('/mistyped', pass))).toBe(phoneIn(newcomer));
});

test('whoever guesses keys keeps nobody out, and is slow', async () => {
  const entrance = new Entrance(new Uint8Array(32));
  const { port } = await serve(testPlatform(), 0, 'one', { address: '0.0.0.0', entrance });
  // The local address lets one machine act as several callers, which the host tells apart by where
  // they come from.
  const typeKey = (localAddress: string, key: string) =>
    new Promise<[status: number | undefined, ms: number]>((resolve, reject) => {
      const start = performance.now();
      request({ host: '127.0.0.2', port, localAddress, path: `/${key}` }, (answer) => {
        answer.resume();
        resolve([answer.statusCode, performance.now() - start]);
      })
        .on('error', reject)
        .end();
    });
  for (let count = 0; count < 20; count += 1) await typeKey('127.0.0.3', 'bbbbbbbb');
  // Sent together, so that the wait of one caller would show in the time of the other if they
  // shared it.
  const [wrong, right, ofOther] = await Promise.all([
    typeKey('127.0.0.3', 'cccccccc'),
    typeKey('127.0.0.3', entrance.key),
    typeKey('127.0.0.4', entrance.key),
  ]);
  expect([wrong[0], right[0], ofOther[0]]).toEqual([401, 303, 303]);
  // The smaller of both times is checked, so the right key waited over 900 ms too. It is let in
  // all the same, and a caller from another address isn't slowed down.
  expect(Math.min(wrong[1], right[1])).toBeGreaterThan(900);
  expect(ofOther[1]).toBeLessThan(900);
});

test('strangers who stay take nothing from the phones', async () => {
  const entrance = new Entrance(new Uint8Array(32));
  // Made here and handed to the host, so that the test can count the open connections itself.
  const front = createServer();
  const server = await serve(testPlatform(), 0, 'one', { entrance, server: front });
  const origin = originOf(server);
  const { platform, link } = await openPage(server);
  // One that keeps its connection, as browsers do.
  const pass = await newPass(origin);
  const known = connect(server.port, '127.0.0.1');
  const load = async () => {
    // Each call writes to the same connection, so the second one also shows that the host hasn't
    // closed it in favour of strangers.
    known.write(`GET / HTTP/1.1\r\nHost: 127.0.0.1\r\nCookie: ${pass}\r\n\r\n`);
    return String(await new Promise((answered) => known.once('data', answered)));
  };
  onTestFinished(() => void known.destroy());
  expect(await load()).toContain('200 OK');

  const refused = `GET ${SOCKET_PATH} HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`;
  // Four kinds that never get in: one that says nothing, one that is refused, one whose request
  // stays unfinished, and one that sends two bytes. Each kind alone fills the number allowed, so
  // together they are four times as many.
  const strangers = ['', refused, 'GET / HTTP/1.1\r\n', '\x16\x03'].flatMap((words) =>
    Array.from({ length: MOST_STRANGERS }, () => {
      // It never closes its own side.
      const socket = connect({ port: server.port, host: '127.0.0.1', allowHalfOpen: true });
      socket.on('error', () => undefined);
      socket.write(words);
      return socket;
    }),
  );
  onTestFinished(() => {
    for (const socket of strangers) socket.destroy();
  });
  await Promise.all(strangers.map((socket) => once(socket, 'connect')));
  // The two on top are the page's socket and the known connection. Polling gives the host time to
  // close the surplus.
  await expect
    .poll(() => new Promise((count) => front.getConnections((_, open) => count(open))))
    .toBeLessThanOrEqual(MOST_STRANGERS + 2);
  expect(await load()).toContain('200 OK');
  expect(link.state).toBe('connected');
  await platform.preferences.set('color', 'red');
  // A new phone must still find its way in while the strangers hold their connections.
  const other = connectLikePage(origin, undefined, await newPass(origin));
  onTestFinished(() => other.link.close());
  expect((await other.ready).problems).toHaveLength(1);
});

test('a page can ask for nothing in the database that its stores would not', async () => {
  const { platform } = await openPage(await serve(testPlatform()));
  const store = new LocalStore(platform.databases);
  // First comes what has to stay possible: listing each table, an update with several ids and an
  // undefined value, and a removal with an empty list. Were one of these refused, the test would
  // fail here.
  for (const table of schema) await store.table(table).list();
  const groups = store.table(groupTable);
  await groups.update({ uuid: ['a', 'b'], name: undefined }, { unsynced: true });
  await groups.remove({ uuid: [] });
  const database = await platform.databases.open('lights.db');
  // These reach for other files, settings, system tables and functions, or would run very long.
  // Two hide a second statement behind a harmless one, once on a new line, where a check of the
  // first line would miss it.
  for (const sql of [
    "ATTACH 'other.db' AS other",
    "VACUUM INTO 'copy.db'",
    'PRAGMA writable_schema = ON',
    "PRAGMA journal_mode = 'DELETE'",
    'SELECT * FROM device, device, device, device',
    'SELECT * FROM device; DROP TABLE device',
    'SELECT * FROM device\n; DROP TABLE device',
    'WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT count(*) FROM n',
    "SELECT load_extension('evil')",
    'SELECT * FROM sqlite_master',
    'SELECT * FROM pragma_database_list',
    'CREATE TABLE IF NOT EXISTS copy (id INTEGER DEFAULT (randomblob(1000000000)))',
    'COMMIT',
  ]) {
    // All three ways to the database are tried, because a check in just one of them would leave
    // the others open.
    await expect(database.query(sql), sql).rejects.toThrow('no such statement');
    await expect(database.execute(sql), sql).rejects.toThrow('no such statement');
    const inTransaction = database.transaction((executor) => executor.execute(sql));
    await expect(inTransaction, sql).rejects.toThrow('no such statement');
  }
});

test('an address that is none is refused without leaving its socket open', async () => {
  const server = await serve(testPlatform());
  const socket = connect(server.port, '127.0.0.1');
  // Two slashes announce a host name and none follows, so this can't be parsed as an address.
  socket.write(
    'GET // HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n',
  );
  // Without resume, the unread data would keep the close event from coming. There is nothing else
  // to check: if the socket stays open, the test runs out of time.
  await new Promise((closed) => socket.once('close', closed).resume());
});

test('who is refused, and gone before the answer has been read, is no problem', async () => {
  const problem = vi.fn();
  // This event only listens in and leaves the handling of the exception as it is.
  process.on('uncaughtExceptionMonitor', problem);
  onTestFinished(() => void process.off('uncaughtExceptionMonitor', problem));
  const server = await serve(testPlatform());
  const socket = connect(server.port, '127.0.0.1');
  // Neither a token nor an origin is given, so the host answers with a refusal.
  socket.write(
    `GET ${SOCKET_PATH} HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`,
  );
  await new Promise((answered) => socket.once('data', answered));
  // Resets the connection instead of ending it in the usual way, which reaches the other side as
  // an error on its socket.
  socket.resetAndDestroy();
  // The host hears of it after the next request has come.
  await fetch(originOf(server));
  expect(problem).not.toHaveBeenCalled();
});
