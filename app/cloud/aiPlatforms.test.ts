/*
 * Takes one account through linking with Alexa and back against the virtual cloud, asking for the
 * state after each change.
 */
import { expect, test } from 'vitest';
import { alexaState, askForAiPlatforms, linkAlexa, unlinkAlexa } from './aiPlatforms';
import { connectedApp, consentOfAlexa, signUp } from './cloudFixture';

test('an account is linked with the code that its user got at Alexa, until they take it back', async () => {
  const app = await connectedApp();
  await signUp(app);
  const { client } = app;
  const known = await askForAiPlatforms(client);
  expect(known.payload?.detailedPlatforms?.[0]).toMatchObject({
    platform: 0,
    nameEn: 'Amazon Alexa',
  });

  const isLinked = async () => (await alexaState(client)).code === 0;
  // A refused code must also leave the account unlinked, which is why the state is asked again
  // after the refusal. The real code follows on the same account.
  expect((await linkAlexa(client, { code: 'made up', fromWeb: false })).code).not.toBe(0);
  expect(await isLinked()).toBe(false);
  const code = consentOfAlexa(app);
  expect(await linkAlexa(client, { code, fromWeb: true })).toEqual({ code: 0 });
  expect(await isLinked()).toBe(true);
  expect(await unlinkAlexa(client)).toEqual({ code: 0 });
  expect(await isLinked()).toBe(false);
});
