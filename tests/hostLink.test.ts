import { expect, test } from 'vitest';
import { messages } from '../app/l10n/messages';
import { openApp } from './openApp';
import { touchable } from './touchable';

test('an open page survives a restart of its host', async () => {
  const { page, stopHost, startHost } = await openApp({ lights: ({ lan }) => lan.controllers });
  const lost = page.getByText(messages.hostLost);
  const light = page.getByRole('listitem').getByRole('button').first();
  await light.waitFor();
  expect(await lost.isVisible()).toBe(false);
  await stopHost();
  await lost.waitFor();
  const usable = light.and(touchable(page));
  expect(await usable.count(), 'A tap would be lost').toBe(0);
  await startHost();
  await lost.waitFor({ state: 'hidden' });
  await usable.waitFor();
});

test('a second page takes over, and the first can take back', async () => {
  const { page: first, openSecondPage } = await openApp();
  const second = await openSecondPage();
  const takeBack = { name: messages.useHere };
  await first.getByRole('button', takeBack).click();
  await second.getByRole('button', takeBack).waitFor();
  await first.getByRole('button', takeBack).waitFor({ state: 'hidden' });
});
