import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';
import type { TimingConfig } from '../../app/device/records/TimingConfig';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { atRest, compare, remaining } from './compare';
import { BACK, look, type Sight, touch } from './sight';
import { LEFT_ALONE } from './touchAll';

/** What settings say, by the way there: "Settings > Timers". */
export type Settings = ReadonlyMap<string, Sight>;

/** Tabs that only list what a light keeps: others play it. */
const LISTS = /^(Triggers|Scenes|Groups|Playlist)$/;

const SETTINGS = 'Settings';
const TIMERS = 'Timers';

/** Rows that light channels one by one, begin with what time it is, or ask whether somebody is sure. */
const NOT_READ = /color channel|^add|^delete|^save|^ok$|reset/i;

/**
 * Their rows say what is set, and the list of timers what a light does by itself. Who `readsAll` also opens each
 * row, each timer, and the tabs beside them that list something.
 */
export async function lookAtSettings(page: Page, readsAll: boolean): Promise<Settings> {
  const found = new Map<string, Sight>();
  const read = async (way: readonly string[]) => {
    const sight = await lookInto(page, way.at(-1) as string);
    if (!sight) return;
    found.set(way.join(' > '), sight);
    const isList = !sight.isCovered && /settings|timers/.test(sight.path);
    const rows = sight.controls.filter(
      ({ role, name, isFree }) =>
        role === 'button' && isFree && !NOT_READ.test(name) && !LEFT_ALONE.test(name),
    );
    for (const { name } of isList ? rows : []) {
      if (readsAll || name === TIMERS) await read([...way, name]);
    }
    await leave(page, sight);
  };
  const tabs = (await look(page)).controls.filter(({ role }) => role === 'tab' && readsAll);
  for (const { name } of tabs.filter((tab) => LISTS.test(tab.name))) {
    await touch(page, `tab ${name}`);
    found.set(name, await atRest(page));
  }
  await read([SETTINGS]);
  return found;
}

export const compareSettings = (one: Settings, two: Settings, name: string): string[] =>
  [...one].flatMap(([way, sight]) => {
    const other = two.get(way);
    return other ? compare(sight, other, name).map((flaw) => `${way}, ${flaw}`) : [];
  });

/** Undefined where nothing opens at that name. */
async function lookInto(page: Page, name: string): Promise<Sight | undefined> {
  const before = await touch(page, `button ${name}`);
  if (!before) return undefined;
  return (await whenTurned(page, before)) ? atRest(page, true, 2) : undefined;
}

async function leave(page: Page, sight: Sight): Promise<void> {
  await touch(page, BACK);
  await whenTurned(page, sight);
}

const PATIENCE_MS = 3000;

/** Until another page is there than before, or something lies over it or no longer does. */
async function whenTurned(page: Page, { path, isCovered }: Sight): Promise<boolean> {
  const isSame = async () => {
    const now = await look(page);
    return now.path === path && now.isCovered === isCovered ? [path] : [];
  };
  return (await remaining(isSame, PATIENCE_MS, 1)).length === 0;
}

const days: readonly (readonly [bit: number, name: string])[] = [
  [64, 'Sun.'],
  [1, 'Mon.'],
  [2, 'Tues.'],
  [4, 'Wed.'],
  [8, 'Thur.'],
  [16, 'Fri.'],
  [32, 'Sat.'],
];

/** As the list of timers has it, by what the light keeps. */
function timerInWords({ time, repeat, portActions, action }: TimingConfig): string {
  const [hours, minutes] = [Math.floor(time / 3600), Math.floor(time / 60) % 60];
  const clock = `${hours % 12 || 12}:${String(minutes).padStart(2, '0')} ${hours < 12 ? 'AM' : 'PM'}`;
  const names = days.flatMap(([bit, name]) => (repeat.includes(bit) ? name : []));
  const repetition = names.length === 7 ? 'Every day' : names.join(', ') || 'Once';
  const does = portActions.length > 0 ? '' : `Action: Light ${action === 1 ? 'on' : 'off'}`;
  return `${clock}${repetition}${does}`;
}

/** Where the list of timers says otherwise than the light will do. */
export function timerFlaws({ config, family }: VirtualController, settings: Settings): string[] {
  const sight = settings.get(`${SETTINGS} > ${TIMERS}`);
  // Timers of lights with channels know more actions.
  if (!sight || family.actByTimer) return [];
  const cards = sight.controls.filter(({ name }) => name.includes('Action:'));
  const switches = sight.controls.filter(({ role }) => role === 'switch');
  const shown = cards.map(({ name }, index) => `${name}, ${switches[index]?.value}`);
  const kept = config.timingTasks.map((timer) => `${timerInWords(timer)}, ${timer.enabled}`);
  return isDeepStrictEqual(shown.toSorted(), kept.toSorted())
    ? []
    : [`Timers are ${kept.join('; ')}, shown: ${shown.join('; ')}`];
}
