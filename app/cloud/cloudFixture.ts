/*
 * Gives tests the app's cloud classes, talking over HTTP to a virtual cloud that runs for the
 * test. connectedApp() builds platform, account store, client and API; signUp() and
 * consentOfAlexa() then work on its result, playing the user who reads the e-mailed code or agrees
 * at Alexa.
 */
import { onTestFinished } from 'vitest';
import { HostKeyStore } from '../../host/HostKeyStore';
import { HttpClient } from '../../host/HttpClient';
import { MemoryPreferences, testPlatform } from '../../tests/testPlatform';
import { VirtualCloud } from '../../virtual/cloud/VirtualCloud';
import { Preferences } from '../shell/preferences';
import { AccountApi } from './AccountApi';
import { AccountStore } from './AccountStore';
import { CloudClient } from './CloudClient';

export const EMAIL = 'ada@example.com';
export const PASSWORD = 'lamp-42!';

async function startCloud(): Promise<VirtualCloud> {
  const cloud = await VirtualCloud.start();
  // Ties the cloud to the running test, so this has to be called from within one. A shared cloud
  // is closed by whoever started it.
  onTestFinished(() => cloud.close());
  return cloud;
}

/** An app's side of the cloud with a virtual cloud on the other, which several phones may share. */
export async function connectedApp(shared?: VirtualCloud) {
  const cloud = shared ?? (await startCloud());
  const keyStore = new HostKeyStore(new Uint8Array(32).fill(7), cloud.signingKeys);
  const store = new MemoryPreferences();
  const platform = testPlatform({
    http: new HttpClient(cloud.address),
    keyStore,
    settings: cloud.settings,
  });

  // Key store and preferences are made outside, so calling start() again acts like a restart of
  // the app: new objects that load what the earlier ones saved.
  async function start() {
    const account = new AccountStore(await Preferences.load(store), keyStore);
    await account.loadAccount();
    let invalid = 0;
    const client = new CloudClient({
      ...platform,
      account,
      onAccountInvalid: () => {
        invalid++;
      },
    });
    return {
      account,
      client,
      api: new AccountApi(client, account),
      // A function, because the result is spread into another object, where a plain number would
      // stay at 0.
      timesInvalid: () => invalid,
    };
  }

  return { cloud, store, platform, start, ...(await start()) };
}

export type ConnectedApp = Awaited<ReturnType<typeof connectedApp>>;

export async function signUp({ api, cloud }: ConnectedApp): Promise<void> {
  const sent = await api.requestSignUpCode(EMAIL);
  const verified = await api.verifyCode(
    sent.payload?.token ?? '',
    cloud.codes.newestFor(EMAIL) ?? '',
  );
  const { code } = await api.signUp(EMAIL, verified.payload?.token ?? '', PASSWORD);
  // Stops a test at its preparation, before it goes on without an account.
  if (code !== 0) throw new Error(`sign-up ended with ${code}`);
}

/** What its user gets at Alexa when they agree there. */
export function consentOfAlexa({ cloud: { assistant } }: ConnectedApp): string {
  const query = new URLSearchParams({
    client_id: assistant.clientId,
    scope: 'alexa::skills:account_linking',
    redirect_uri: 'http://127.0.0.1/rovel/app-link/alexa',
  });
  // Takes the letters, digits, underscores and hyphens after "code=": from "code=ab-1&state=x" it
  // gets "ab-1".
  return /code=([\w-]+)/.exec(assistant.consentPage('/ap/oa', query) ?? '')?.[1] ?? '';
}
