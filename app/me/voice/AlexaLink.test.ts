/*
 * Runs AlexaLink against the cloud fixture, first with an answer that gets cut off, then with no
 * cloud at all.
 */
import { expect, test } from 'vitest';
import { connectedApp, consentOfAlexa, signUp } from '../../cloud/cloudFixture';
import { AlexaLink } from './AlexaLink';

test('an account that was linked counts as linked, also when the cloud’s answer got lost', async () => {
  const app = await connectedApp();
  const { client, cloud } = app;
  await signUp(app);
  const link = new AlexaLink(client);
  cloud.troubleAt.set('/corvalo/user/alexa/link', { kind: 'cut' });
  await link.link(consentOfAlexa(app), true);
  expect(link.linked).toBe(true);

  // Neither the request nor the question after it is answered now, so `linked` stays true.
  cloud.trouble = { kind: 'gone' };
  await expect(link.link('other', true)).rejects.toThrow('network');
  expect(link.linked).toBe(true);
});
