import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../virtual/wire/numbers';
import type { OpenedApp } from '../startApp';
import { turnTo } from '../turnTo';
import { chance, hasGroup, type Walk } from './plan';
import { HOME, look } from './sight';

const AWAY_MS = 3000;
/** By then its page says that it is gone. */
const GONE_MS = 15_000;
const REFUSES_MS = 1500;
/** A light tells its favorites before they change, and its answer may get lost more than once. */
const ASKED_AGAIN_MS = 5000;
const ELSEWHERE_MS = 2000;

interface Surroundings {
  app: OpenedApp;
  light: VirtualController;
  /** From the home page. */
  open(): Promise<unknown>;
}

/** What comes in between the touches. Nobody touches anything until it has answered. */
const happenings: Partial<
  Record<Walk['event'], (walk: Walk, surroundings: Surroundings) => Promise<void> | void>
> = {
  remote: ({ seed }, { light }) => pressRemote(light, seed),
  away: (_, { light }) => cutPower(light, AWAY_MS),
  gone: (_, { light }) => cutPower(light, GONE_MS),
  refusing: (_, { light }) => {
    const { refuses, family } = light;
    for (const command of Object.keys(family.commands) as (keyof typeof family.commands)[]) {
      if (/^(set|turn|play)/.test(command)) refuses.set(command, REPLY_STATUS.internalError);
    }
    setTimeout(() => refuses.clear(), REFUSES_MS);
  },
  reload: (_, surroundings) => loadAnew(surroundings),
  hidden: async ({ seed, company }, { app: { page }, light }) => {
    await turnTo(page, 'hidden');
    await pause(ELSEWHERE_MS);
    if (!hasGroup(company)) pressRemote(light, seed);
    await turnTo(page, 'visible');
  },
  window: async (_, { app, open }) => {
    const second = await app.openSecondPage();
    await pause(ELSEWHERE_MS);
    await second.close();
    // That is what "Use it here" does.
    await loadAnew({ app, open });
  },
  host: async (_, { app }) => {
    await app.stopHost();
    await pause(ELSEWHERE_MS);
    await app.startHost();
  },
};

export const disturb = async (walk: Walk, surroundings: Surroundings) =>
  happenings[walk.event]?.(walk, surroundings);

/** What ends the links of lights: it cuts them off, or has the page leave. */
export const endsLinks: ReadonlySet<Walk['event']> = new Set([
  'away',
  'gone',
  'reload',
  'hidden',
  'window',
  'host',
]);

/** After the last touch: what has just begun is over then, and the app has noticed it. */
export const patienceAfter: Partial<Record<Walk['event'], number>> = {
  away: 2 * AWAY_MS,
  gone: GONE_MS + AWAY_MS,
  refusing: REFUSES_MS,
  lossy: ASKED_AGAIN_MS,
};

async function loadAnew({ app, open }: Pick<Surroundings, 'app' | 'open'>): Promise<void> {
  // Nobody is quicker.
  await pause(200);
  await app.reload();
  // Who was drawing goes on with that.
  if ((await look(app.page)).path === HOME) await open();
}

function pressRemote({ config }: VirtualController, seed: number): void {
  const isPower = chance(seed, 'remote') < 0.4;
  for (const port of config.ports.values()) {
    if (isPower) port.isLightOn = !port.isLightOn;
    // Every light has a second effect.
    else Object.assign(port.lfx, { speed: 4, brightness: 0.5, modeId: 2 });
  }
}

function cutPower(light: VirtualController, ms: number): void {
  light.silent = true;
  setTimeout(() => Object.assign(light, { silent: false }), ms);
}
