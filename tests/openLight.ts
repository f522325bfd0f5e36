import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { listenTo } from './listenTo';
import { type OpenedApp, openApp } from './openApp';
import { openPageOf } from './openPageOf';
import { touchable } from './touchable';

/** The page of a light that the user has. */
export interface OpenedLight extends OpenedApp {
  light: VirtualController;
  /** Waits until the light has got exactly these commands since the last time. */
  gets(...commands: [string, ...number[]][]): Promise<void>;
  /** Waits until the app has read that its last command of a kind has arrived: it won't repeat it. */
  isConfirmed(command: string): Promise<void>;
}

export async function openLight(
  light: VirtualController,
  way: 'lan' | 'radio' = 'lan',
  firstTab?: string,
): Promise<OpenedLight> {
  const app = await openApp({ lights: () => [light] });
  const { page, home } = app;
  if (way === 'lan') await home.lan.plugIn(light);
  else home.radio.place(light);
  await openPageOf(page, light, firstTab);
  let news = listenTo(light);
  return {
    ...app,
    light,
    async gets(...commands) {
      await expect.poll(news).toEqual(commands);
      news = listenTo(light);
    },
    async isConfirmed(wanted) {
      const lastOf = (name: string) =>
        light.received.findLastIndex(({ command }) => command === name);
      await expect.poll(() => lastOf('getCompositionData')).toBeGreaterThan(lastOf(wanted));
    },
  };
}

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).and(touchable(page)).click();
export const slider = (page: Page, name: string) =>
  page.getByRole('slider', { name, exact: true }).and(touchable(page));
export const choose = (page: Page, name: string) =>
  page.getByRole('radio', { name }).and(touchable(page)).press('Space');

const DRAG_STEPS = 12;

/** Moves the mouse from the middle of something by so many pixels, in steps as a hand does. */
export async function drag(
  page: Page,
  from: Locator,
  x: number,
  y: number,
  steps = DRAG_STEPS,
): Promise<void> {
  const box = await from.boundingBox();
  if (!box) throw new Error('Nothing to drag');
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  // A hand doesn't wait until the page has followed.
  await Promise.all(
    Array.from({ length: steps }, (_, step) => {
      const share = (step + 1) / steps;
      return page.mouse.move(start.x + share * x, start.y + share * y);
    }),
  );
  await page.mouse.up();
}

/** Of a light's page. */
export const openTab = (page: Page, name: string) =>
  page
    .getByRole('navigation')
    .and(touchable(page))
    .getByRole('button', { name, exact: true })
    .click();
