/*
 * Runs a `UsageLog` against the test cloud and opens what arrives with a private key made for this
 * run. `appWithLog` sets the time of the last upload and hands out `open`, which starts another
 * log over the same storage, as a restart would. Tracking gives no promise to wait for, so the
 * tests poll the stored queue or the received batches instead.
 */
import { constants, createDecipheriv, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { expect, onTestFinished, test, vi } from 'vitest';
import { Preferences } from '../../shell/preferences';
import type { UsageRecord } from '../../shell/usage';
import { LocalStore } from '../../store/LocalStore';
import { usageEventTable } from '../../store/tables/usageEvents';
import { connectedApp } from '../cloudFixture';
import { UsageLog } from './UsageLog';

const keys = generateKeyPairSync('rsa', { modulusLength: 2048 });
const PUBLIC_KEY = keys.publicKey.export({ type: 'spki', format: 'pem' }) as string;

const LAST_UPLOAD = 'global:els:last_time';

interface SealedEvent {
  tid: string;
  eld: string;
  ec: string;
}

/** What the cloud does with an event. */
function unseal({ eld, ec }: SealedEvent): Record<string, unknown> {
  // Without the library's own unpadding the whole block comes back, so its form can be checked: 0,
  // 2, padding without zeros, 0, then the key.
  const padding = constants.RSA_NO_PADDING;
  const block = privateDecrypt({ key: keys.privateKey, padding }, Buffer.from(ec, 'base64'));
  expect([block[0], block[1]]).toEqual([0, 2]);
  const key = block.subarray(block.indexOf(0, 2) + 1);
  const bytes = Buffer.from(eld, 'base64');
  // The first 12 bytes are the nonce and the last 16 the tag; `final` throws if the tag doesn't
  // fit.
  const decipher = createDecipheriv('aes-256-gcm', key, bytes.subarray(0, 12));
  decipher.setAuthTag(bytes.subarray(-16));
  return JSON.parse(decipher.update(bytes.subarray(12, -16)).toString() + decipher.final('utf8'));
}

const record = (name: string, urgent = false): UsageRecord => ({
  area: 'module-home',
  name,
  parameters: { model: 18 },
  time: 1_700_000_000_000,
  urgent,
});

async function appWithLog(lastUpload = Date.now()) {
  const app = await connectedApp();
  // Has to be stored before `open` loads the preferences. With the present time as default, the
  // long wait gives no reason to upload.
  await app.store.set(LAST_UPLOAD, lastUpload);
  const store = new LocalStore(app.platform.databases);
  const open = async () => {
    const config = { address: `${app.cloud.address}/els/v1`, publicKey: PUBLIC_KEY };
    const preferences = await Preferences.load(app.store);
    const log = new UsageLog(
      config,
      app.platform.keyStore,
      app.client,
      app.account,
      store,
      preferences,
    );
    await log.load();
    return log;
  };
  const queued = () => store.table(usageEventTable).list();
  return { ...app, open, queued, log: await open() };
}

test('events wait for each other over a restart, and only the cloud can read them', async () => {
  const { cloud, log, open, queued } = await appWithLog();
  // 34 is one short of a batch, so nothing may be sent yet.
  for (let count = 0; count < 34; count += 1) log.track(record(`event ${count}`));
  await expect.poll(queued).toHaveLength(34);
  expect(cloud.usageBatches).toEqual([]);

  // The new log finds the 34 in storage, and its first event fills the batch.
  (await open()).track(record('the 35th'));
  await expect.poll(() => cloud.usageBatches).toHaveLength(1);
  await expect.poll(queued).toEqual([]);
  const events = cloud.usageBatches[0]?.ets as SealedEvent[];
  expect(new Set(events.map(({ tid }) => tid)).size).toBe(35);
  expect(unseal(events[34] as SealedEvent)).toEqual({
    trackId: events[34]?.tid,
    eventName: 'module-home:the 35th',
    eventTime: 1_700_000_000_000,
    eventProperties: { model: 18 },
  });
});

test('what the cloud did not take is sent again, with the next that is due', async () => {
  // One minute over the longest wait, so a single event is enough for an upload.
  const longAgo = Date.now() - 31 * 60_000;
  const { cloud, store, log, queued } = await appWithLog(longAgo);
  cloud.trouble = { kind: 'gone' };
  log.track(record('offline'));
  // The time of the failed try counts, so only an urgent event asks again so soon.
  await expect.poll(() => store.stored.get(LAST_UPLOAD)).toBeGreaterThan(longAgo);
  cloud.trouble = undefined;
  log.track(record('enter-home', true));
  await expect.poll(queued).toEqual([]);
  const events = cloud.usageBatches[0]?.ets as SealedEvent[];
  expect(unseal(events[0] as SealedEvent).eventName).toBe('module-home:offline');
});

test('a cloud that takes nothing is asked less and less often', async () => {
  const { client, log, queued } = await appWithLog();
  const startedAt = Date.now();
  let minute = 0;
  // The clock moves only with `minute`, and steps of 61 seconds put each try just past a wait of
  // whole minutes.
  const now = vi.spyOn(Date, 'now').mockImplementation(() => startedAt + minute * 61_000);
  onTestFinished(() => now.mockRestore());
  const asked: number[] = [];
  vi.spyOn(client, 'askAsApp').mockImplementation(async () => {
    asked.push(minute);
    return { code: 500 };
  });
  for (let count = 1; count <= 50; count += 1) {
    log.track(record(`event ${count}`));
    await expect.poll(queued).toHaveLength(count);
  }
  while (minute < 8) {
    minute += 1;
    log.track(record(`minute ${minute}`));
    await expect.poll(queued).toHaveLength(50 + minute);
  }
  // The 35th event asks in minute 0. The refusals then demand 60, 120 and 240 seconds, which 61,
  // 122 and 244 reach in minutes 1, 3 and 7; the next 480 would last until minute 15.
  expect(asked).toEqual([0, 1, 3, 7]);
});
