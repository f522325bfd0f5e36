import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { HttpClient } from '../host/HttpClient';
import { servedFiles } from '../host/servedFiles';
import { startHost } from '../host/startHost';
import { startChromium } from '../tests/chromium';
import { storeLights } from '../tests/storeLights';
import { tarnelStrip } from '../virtual/controllers/models';
import { VirtualHome } from '../virtual/VirtualHome';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const LIGHTS = 200;
const SWIPES = 8;

/** Frames of a home page full of lights that all answer, while someone swipes through it. */
export const measureScrolling: Measurement = async () => {
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-bench-'));
  const home = await VirtualHome.open(new HttpClient());
  while (home.lan.controllers.length < LIGHTS) await home.lan.plugIn(tarnelStrip());
  await storeLights(dataFolder, home.lan.controllers);
  const guest = JSON.stringify({ uid: '0', isGuest: true });
  const preferences = { 'home:splashPageShown': true, 'user:user_info': guest };
  await writeFile(join(dataFolder, 'preferences.json'), JSON.stringify(preferences));
  const host = await startHost({
    dataFolder,
    appVersion: '1.0.0',
    surroundings: home,
    page: servedFiles(process.argv[2] ?? ''),
    build: 'bench',
    address: '127.0.0.1',
    port: 0,
  });
  const server = await startChromium();
  const browser = await chromium.connect(server.wsEndpoint());
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(host.url);
    await page.locator('#launch').waitFor({ state: 'detached' });
    await page.getByRole('button', { pressed: true }).first().waitFor();
    const value = await droppedFrames(page, () => swipeDown(page));
    return [{ what: `scrolling through ${LIGHTS} lights, frames dropped`, value, aim: 'none' }];
  } finally {
    await browser.close();
    await server.close();
    await host.close();
    await home.close();
    await rm(dataFolder, { recursive: true });
  }
};

async function swipeDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  for (let count = 0; count < SWIPES; count += 1) {
    await session.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: 600,
      yDistance: -1200,
      speed: 4000,
      gestureSourceType: 'touch',
    });
  }
}
