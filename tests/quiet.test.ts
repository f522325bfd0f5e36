import { expect, test } from 'vitest';
import { pause } from '../app/base/waiting';
import { meshStrip, sceneStrip, unpackedStrip } from '../virtual/controllers/models';
import { switchAll } from '../virtual/controllers/passTime';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { type OpenedApp, openApp } from './openApp';
import { openTab, press } from './openLight';
import { signIn } from './signIn';
import { touchable } from './touchable';
import { atRest, compare, remaining } from './walk/compare';
import { disturb } from './walk/disturb';
import { keptBy, keptWithoutAsking, memberFlaws } from './walk/flaws';
import type { KindName } from './walk/kinds';
import { type Walk, walkOf } from './walk/plan';
import { prepare } from './walk/prepare';
import { followLinks } from './walk/quiet';
import { look } from './walk/sight';
import { openPageOf } from './walk/walk';
import { goTo } from './ways';

/*
 * Nobody touches anything: then no light looks otherwise, no link in use ends, and nothing on an open page is lost,
 * whatever happens beside it.
 *
 * In each round every second place is open, and something else happens at each. RUNS=26 lives through all that can come
 * together, SEED=7 begins with the round that a failure has named, and PLACE="a mesh" opens only what is called so.
 */
const RUNS = Number(process.env.RUNS ?? 1);
const SEED = Number(process.env.SEED ?? 0);
const PLACE = process.env.PLACE ?? '';

/** By then the app has begun what it does unasked. */
const QUIET_MS = 14_000;
/** Long enough for the app to notice. */
const AWAY_MS = 8000;

/** This button tells of the light, not of what somebody makes. */
const SHOWN_ON_LIGHT = 'Show on the panel';

interface Situation {
  walk: Walk;
  app: OpenedApp;
  /** The first one is open, or the first two as a group. */
  lights: readonly VirtualController[];
}

interface Place {
  kind: KindName;
  isGroup?: boolean;
  /** From the light's page on, to where somebody makes something. That stays also when the light changes. */
  make?(app: OpenedApp): Promise<unknown>;
}

interface Happening {
  happens(situation: Situation): Promise<unknown>;
  /** Somebody wants a light to look otherwise. */
  changesLights?: boolean;
  endsLinks?: boolean;
  user?: Walk['user'];
}

const pressAll =
  (...names: (string | RegExp)[]) =>
  async ({ page }: OpenedApp) => {
    for (const name of names) {
      await page.getByRole('button', { name }).and(touchable(page)).first().click();
    }
  };

const places: Readonly<Record<string, Place>> = {
  'a strip near the radio': { kind: 'scene' },
  'a lamp': { kind: 'laterPirrel' },
  'a group in the Wi-Fi': { kind: 'strip', isGroup: true },
  'a car': { kind: 'car' },
  'a drawing': {
    kind: 'matrix',
    make: async (app) => {
      await openTab(app.page, 'Creative');
      await goTo(['/scene_template', /^Graffiti/], app);
      await app.page.getByRole('application').last().click();
    },
  },
  'a light far away': { kind: 'far' },
  'a strip in the Wi-Fi': { kind: 'strip' },
  'a mesh light': { kind: 'mesh' },
  'a mesh group': { kind: 'mesh', isGroup: true },
  'a group near the radio': { kind: 'scene', isGroup: true },
  'a name that is typed': {
    kind: 'double',
    make: async (app) => {
      await pressAll('Settings', /^Name/)(app);
      await app.page.getByRole('textbox').fill('Desk');
    },
  },
  'a timer that is set': {
    kind: 'strip',
    make: pressAll('Settings', /^Timers/, 'Add a timer', 'Monday'),
  },
};

const asOnWalks =
  (event: Walk['event']) =>
  ({ walk, app, lights: [light] }: Situation) =>
    disturb(
      { ...walk, event },
      { app, light: light as VirtualController, open: async () => undefined },
    );

const happenings: Readonly<Record<string, Happening>> = {
  // For those who have an account, the app does more unasked.
  nothing: { user: 'signedIn', happens: () => pause(AWAY_MS) },
  'the link is lost': {
    endsLinks: true,
    happens: (situation) => cutPower(situation, () => undefined),
  },
  'the power is cut, and the first light comes back dark': {
    endsLinks: true,
    changesLights: true,
    happens: (situation) => cutPower(situation, (light) => switchAll(light, false)),
  },
  'the host starts anew': { endsLinks: true, happens: asOnWalks('host') },
  'a remote control changes the light': { changesLights: true, happens: asOnWalks('remote') },
  'another app is in front': { changesLights: true, happens: asOnWalks('hidden') },
  'another phone switches the light': {
    changesLights: true,
    // Only phones of one account share a mesh.
    user: 'signedIn',
    happens: async ({ app }) => {
      const other = await app.openOtherPhone('settings');
      await signIn(other);
      await press(other, 'Left: power');
      await pause(AWAY_MS);
      await other.context().close();
    },
  },
  'new lights are near': {
    happens: async ({ app: { home } }) => {
      for (const make of [sceneStrip, unpackedStrip, meshStrip]) {
        home.radio.place(make({ name: 'New' }));
      }
    },
  },
  'another phone opens the light': {
    user: 'signedIn',
    happens: async ({ app }) => {
      const other = await app.openOtherPhone('settings');
      await signIn(other);
      const card = other.getByRole('list').getByRole('button', { name: /^Left(?!:)/ });
      await card.and(touchable(other)).first().click();
      await pause(AWAY_MS);
      await other.context().close();
    },
  },
  'the router gives new addresses': {
    happens: async ({ app: { home } }) => {
      for (const light of home.lan.controllers) await home.lan.plugIn(light);
      await pause(AWAY_MS);
    },
  },
  'Bluetooth is switched off and on': {
    endsLinks: true,
    happens: async ({ app: { home } }) => {
      home.radio.setPower(false);
      await pause(AWAY_MS);
      home.radio.setPower(true);
    },
  },
  'the account needs a new token': {
    user: 'signedIn',
    happens: async ({ app: { home } }) => home.cloud.expireTokens(),
  },
  'the cloud refuses for a while': {
    user: 'signedIn',
    happens: async ({ app: { home } }) => {
      home.cloud.trouble = { kind: 'status', status: 503 };
      await pause(3 * AWAY_MS);
      home.cloud.trouble = undefined;
    },
  },
};

async function cutPower(
  { app: { home }, lights }: Situation,
  comeBack: (first: VirtualController) => void,
): Promise<void> {
  for (const light of lights) {
    light.silent = true;
    home.radio.peripheralOf(light)?.breakLink();
  }
  await pause(AWAY_MS);
  comeBack(lights[0] as VirtualController);
  for (const light of lights) light.silent = false;
}

async function flawsOf(walk: Walk, { make }: Place, happening: Happening): Promise<string[]> {
  const { company } = walk;
  const { app, lights } = await prepare(walk, openApp);
  const { page } = app;
  await openPageOf(page, company === 'group' ? 'Both' : 'Left');
  await make?.(app);
  const shown = lights.slice(0, company === 'group' ? 2 : 1);
  // A group that is opened brings its lights in line, in a mesh one after the other.
  await remaining(async () => memberFlaws(shown));
  const before = await atRest(page);
  let kept = lights.map(keptBy);
  // Another phone may go to a light of the mesh that this one needs no link to.
  const isLinked = (light: VirtualController) => app.home.radio.peripheralOf(light)?.isConnected;
  const follow = () => followLinks(app.home, shown.filter(isLinked));
  let endedLinks = follow();

  await happening.happens({ walk, app, lights });
  if (happening.changesLights) kept = lights.map(keptBy);
  if (happening.endsLinks) {
    await atRest(page);
    endedLinks = follow();
  }
  await pause(QUIET_MS);

  const after = await look(page);
  const [was, is] = [before, after].map(({ path, isCovered }) => `${path} ${isCovered}`);
  return [
    ...keptWithoutAsking(lights, kept, [], []),
    ...endedLinks().map((name) => `the link of ${name} ended`),
    ...(was === is ? [] : [`the page went from ${was} to ${is}`]),
    ...(make || !happening.changesLights ? compare(before, after, 'afterwards') : [])
      .filter((flaw) => !happening.changesLights || !flaw.includes(SHOWN_ON_LIGHT))
      .slice(0, 3),
  ];
}

test.each(Array.from({ length: RUNS }, (_, run) => SEED + run))(
  'while nobody touches anything, all stays as it is (SEED=%i)',
  async (seed) => {
    const events = Object.entries(happenings);
    const found = Object.entries(places).map(async ([name, place], index) => {
      if (index % 2 !== seed % 2 || !name.startsWith(PLACE)) return [];
      const at = (index + Math.floor(seed / 2)) % events.length;
      const [event, happening] = events[at] as (typeof events)[0];
      const { user } = happening;
      const walk = walkOf(seed * 100 + index, {
        kind: place.kind,
        company: place.isGroup ? 'group' : 'alone',
        errand: 'play',
        event: 'nothing',
        ...(user && { user }),
      });
      const flaws = await flawsOf(walk, place, happening).catch((error) => [String(error)]);
      return flaws.map((flaw) => `${name} (${walk.user}), ${event}: ${flaw}`);
    });
    expect((await Promise.all(found)).flat()).toEqual([]);
  },
);
