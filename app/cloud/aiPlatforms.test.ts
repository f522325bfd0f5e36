import { expect, test } from 'vitest';
import { ALEXA_PLATFORM, askForAiPlatforms, linkAlexa } from './aiPlatforms';
import { connectedApp, signUp } from './cloudFixture';

test('a user hears which assistants there are, and links the one that can be linked', async () => {
  const app = await connectedApp();
  await signUp(app);
  const { payload } = await askForAiPlatforms(app.client);
  expect(payload?.platforms).toEqual([ALEXA_PLATFORM]);
  expect(payload?.detailedPlatforms).toEqual([{ platform: 0, nameEn: 'Amazon Alexa' }]);
  expect(await linkAlexa(app.client, { code: 'abc', fromWeb: false })).toEqual({ code: 0 });
});
