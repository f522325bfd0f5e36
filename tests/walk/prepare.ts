/*
 * Sets up the virtual lights that a walk starts from, and opens the app on them. Depending on its
 * kind, a walk gets lights built here and placed while the app opens, one light taken from the
 * cloud's `elsewhere`, or lights that the radio already has, which are added through the app's own
 * pages. Wherever they come from, the lights are returned in a fixed order, left before right
 * before bystander, and the walk later slices that list by position. What varies between walks is
 * drawn from the walk's seed.
 */
import type { Account } from '../../virtual/cloud/Account';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { LfxMode } from '../../virtual/wire/values';
import { lightHeading, openAddPage } from '../addingLights';
import { makeGroup } from '../makeGroup';
import { EMAIL, PASSWORD, signIn } from '../signIn';
import { type AppOptions, type OpenedApp, settledPhone } from '../startApp';
import type { StoredGroups } from '../storeLights';
import { type KindName, kindOf } from './kinds';
import { chance, hasGroup, oneOf, type Walk } from './plan';

export type OpenApp = (options: AppOptions) => Promise<OpenedApp>;

const { 'user:user_info': _, ...signedOutPhone } = settledPhone;

/** Opens the app, signed in if the walk's user has an account. */
async function openFor(
  { user }: Walk,
  openApp: OpenApp,
  lights: NonNullable<AppOptions['lights']>,
  groups: StoredGroups = {},
): Promise<OpenedApp> {
  if (user === 'anonymous') return openApp({ lights, groups });
  const app = await openApp({ preferences: signedOutPhone, lights, groups });
  const { cloud } = app.home;
  // The `lights` callback may have added this account already, as it does for LAN and far lights.
  // Signing in needs it in either case.
  if (!cloud.accounts.has(EMAIL)) cloud.addAccount(EMAIL, PASSWORD);
  await signIn(app.page);
  return app;
}

/** The app with a light, another one that differs from it, and a bystander; the first two may be a group. */
export async function prepare(walk: Walk, openApp: OpenApp) {
  const { kind, company, seed } = walk;
  const { make, makeOther = make, isLan } = kindOf(kind);
  if (kind === 'far') return prepareFar(walk, openApp);
  // Since `makeOther` falls back to `make`, a kind without its own gets lights that are all made
  // the same way, and one with neither ends up here.
  if (!make || !makeOther) return prepareMesh(walk, openApp);
  const [left, right] = [make('Left'), makeOther('Right')];
  makeDifferent(right, seed);
  const lights = [left, right, makeOther('Bystander')];
  fill(lights, walk);
  const placeLights: NonNullable<AppOptions['lights']> = async ({ lan, radio, cloud }) => {
    for (const light of lights) {
      if (isLan) {
        await lan.plugIn(light);
        cloud.online.set(light.code, light);
      } else radio.place(light);
    }
    // This happens whoever the user is: an anonymous one just doesn't sign in to the account.
    if (isLan) bind(lights, cloud.addAccount(EMAIL, PASSWORD));
    return lights;
  };
  const groups = hasGroup(company) ? { Both: [left, right] } : {};
  const app = await openFor(walk, openApp, placeLights, groups);
  return { app, lights };
}

/** An account reaches lights through the cloud, too. */
function bind(lights: readonly VirtualController[], { uid, devices }: Account): void {
  for (const { code, name, model, mac, config } of lights) {
    devices[code] = { deviceCode: code, name, model, mac, addedMode: 0 };
    // A light without `networkInfo` stays unchanged, as the values then go to an object that is
    // thrown away.
    Object.assign(config.networkInfo ?? {}, { isRemoteAvailable: true, boundUid: uid });
  }
}

/** The app with a light far away, which comes with its owner's account. */
async function prepareFar(walk: Walk, openApp: OpenApp) {
  // Filled by the callback below while the app opens, so it must not be read before `openFor` is
  // done.
  const lights: VirtualController[] = [];
  const app = await openFor(walk, openApp, ({ cloud }) => {
    lights.push(...cloud.elsewhere.slice(0, 1));
    for (const light of lights) light.name = 'Left';
    fill(lights, walk);
    bind(lights, cloud.addAccount(EMAIL, PASSWORD));
    return [];
  });
  return { app, lights };
}

async function prepareMesh(walk: Walk, openApp: OpenApp) {
  const { company, seed } = walk;
  const app = await openFor(walk, openApp, () => []);
  const { page, home } = app;
  const names = ['Left', 'Right'];
  const lights = ['Terrace', 'Hedge'].flatMap(
    (name) => home.radio.controllers.find((each) => each.name === name) ?? [],
  );
  fill(lights, walk);
  for (const [index, light] of lights.entries()) {
    const name = names[index] as string;
    // The new name has to be there before the page for adding opens, because the button is found
    // by it.
    light.name = name;
    if (index > 0) makeDifferent(light, seed);
    await openAddPage(page);
    await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
    await lightHeading(page, name).waitFor();
    await app.reload();
  }
  if (hasGroup(company)) await makeGroup(page, 'Both', names, 'QM177K');
  return { app, lights };
}

/** For those who come to change what is there. */
function fill(lights: readonly VirtualController[], { errand, kind, seed }: Walk): void {
  for (const light of errand === 'set' ? lights : []) {
    setTimers(light, seed);
    setFavorites(light, kind, seed);
  }
}

/** Up to as many as it can keep, also where one was taken out. */
function setTimers({ config }: VirtualController, seed: number): void {
  // All five ids are held against one share, so there may be none, five, or gaps between them: a
  // share of 0.5 with draws of 0.2, 0.7, 0.4, 0.9 and 0.1 keeps 0, 2 and 4.
  const places = [0, 1, 2, 3, 4].filter((id) => chance(seed, id, 'timer') < chance(seed, 'timers'));
  // Times are seconds since midnight, in whole minutes: a draw of 0.5 gives minute 720, kept as
  // 43200, which is noon. An empty `repeat` means once.
  config.timingTasks = places.map((id) => ({
    id,
    time: Math.floor(chance(seed, id, 'time') * 24 * 60) * 60,
    repeat: [64, 1, 2, 4, 8, 16, 32].filter((day) => chance(seed, id, day) < 0.4),
    action: id % 2,
    enabled: chance(seed, id, 'enabled') < 0.7,
    portActions: [],
  }));
}

/** Often as many as there is room for. */
function setFavorites(light: VirtualController, kind: KindName, seed: number): void {
  const { first, modeType } = kindOf(kind).favorites ?? {};
  if (!first || !modeType) return;
  // Any draw from two thirds up fills all 20 places: 0.8 would give 24 and is cut, while 0.5 gives
  // 15.
  const count = Math.min(20, Math.floor(30 * chance(seed, 'favorites')));
  for (let place = 0; place < count; place += 1) {
    const favorite = [first + place, LfxMode.codeOf(modeType), 1 + (place % 5)];
    void light.family.commands.favoriteLfx?.(light, favorite, 1);
  }
}

/** Two lights of a group never begin alike, nor keep the same. */
function makeDifferent(light: VirtualController, seed: number): void {
  const changes = { brightness: 0.4, speed: 3, solidColor: 0xff0000ff, modeId: 3 };
  const isStrip = light.config.systemInfo !== undefined && !light.config.ledPanelLayout;
  const modes = ['regular', 'solidColor', 'rhythm', 'diy'] as const;
  // Halving keeps the draw in the lower half of the list, so that only strips reach rhythm and
  // diy.
  const modeType = oneOf(modes, chance(seed, 'begins') / (isStrip ? 1 : 2));
  for (const { lfx } of light.config.ports.values()) {
    // Where a port isn't in regular mode, the last argument is false, which `Object.assign` skips,
    // and the port keeps its mode.
    Object.assign(lfx, changes, lfx.modeType === 'regular' && { modeType });
    if (modeType !== 'regular') lfx.modeId = 1;
    lfx.diy.segments = [{ pixelCount: 20, position: undefined, color: 0xff00ffff }];
  }
}
