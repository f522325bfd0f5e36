import type { Page } from 'playwright-core';
import { openPageOf } from '../tests/openPageOf';
import { withApp } from '../tests/withApp';
import { carSet, tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Figure, Measurement } from './Figure';

const LIGHTS = 6;
const SLOWER = 4;
/** Until what has just been opened has come to rest. */
const SETTLED_MS = 6000;
const WATCHED_MS = 6000;

/** What the app costs a phone while nobody touches it, and its lights move. */
export const measureRest: Measurement = async () => [...(await ofLights()), ...(await ofCar())];

const size = { width: 390, height: 844 };

const ofLights = () =>
  withApp(process.argv[2] ?? '', { lights, size }, async ({ page, home }) => {
    await page
      .getByRole('button', { pressed: true })
      .nth(LIGHTS - 1)
      .waitFor();
    const figures = await atRest(page, `home with ${LIGHTS} lights`);
    const [light] = home.lan.controllers;
    if (light) await openPageOf(page, light);
    return [...figures, ...(await atRest(page, "a light's page"))];
  });

/** With an effect on each of its lamps. */
const ofCar = () => {
  const car = carSet();
  return withApp(
    process.argv[2] ?? '',
    { lights: ({ radio }) => [radio.place(car).controller], size },
    async ({ page }) => {
      await openPageOf(page, car);
      return atRest(page, "a car's page");
    },
  );
};

async function lights({ lan }: VirtualHome) {
  while (lan.controllers.length < LIGHTS) await lan.plugIn(tarnelStrip());
  return lan.controllers.slice(0, LIGHTS);
}

export async function atRest(page: Page, what: string): Promise<Figure[]> {
  await page.waitForTimeout(SETTLED_MS);
  const all = await shareOf(page, () => processorSeconds(page));
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const busy = await shareOf(page, async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN;
  });
  await session.detach();
  return [
    {
      what: `${what}, nobody touches it: main thread busy, ${SLOWER} times slower`,
      value: busy,
      aim: 'at most 6 %',
    },
    {
      what: `${what}, nobody touches it: browser, host and lights, of one core`,
      value: all,
      aim: 'at most 20 %',
    },
  ];
}

/** Of the time that passes, in percent. */
async function shareOf(page: Page, readSeconds: () => Promise<number>): Promise<string> {
  const startedAt = performance.now();
  const before = await readSeconds();
  await page.waitForTimeout(WATCHED_MS);
  const used = (await readSeconds()) - before;
  return `${((100_000 * used) / (performance.now() - startedAt)).toFixed(1)} %`;
}

/**
 * Of all processes of the browser, which paints without a graphics processor here, and of this one, in
 * which the host and the virtual lights run.
 */
async function processorSeconds(page: Page): Promise<number> {
  const session = await page.context().browser()?.newBrowserCDPSession();
  const { processInfo = [] } = (await session?.send('SystemInfo.getProcessInfo')) ?? {};
  await session?.detach();
  const { user, system } = process.cpuUsage();
  return processInfo.reduce((sum, { cpuTime }) => sum + cpuTime, (user + system) / 1e6);
}
