/*
 * Watches lights and pages for a while in which nothing is touched, and reports what changes by
 * itself. `quietFlaws` first lets pages finish connecting, then notes what the lights keep, and
 * only then begins to listen and to look again and again. That order matters, as anything still
 * settling would otherwise count as a flaw. The result is empty or a single sentence.
 */
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import type { VirtualHome } from '../../virtual/VirtualHome';
import { listenTo } from '../listenTo';
import { remaining } from './compare';
import { keptBy, keptWithoutAsking } from './flaws';
import { chance, type Walk } from './plan';
import { HOME, look } from './sight';
import { type Hand, OTHER } from './touchAll';

const SHORTEST_MS = 2000;
/** By then, the app has begun with whatever it does for lights unasked. */
const LONGEST_MS = 20_000;
const LOOK_EVERY_MS = 500;

/** Gives the names of those whose Bluetooth link has ended since. */
export function followLinks(
  { radio }: VirtualHome,
  lights: readonly VirtualController[],
): () => string[] {
  // A link that comes back doesn't take its name out again: one interruption is enough.
  const ended = new Set<string>();
  radio.onConnectionState(({ deviceId, connected }) => {
    const light = lights.find((each) => radio.peripheralOf(each)?.id === deviceId);
    if (light && !connected) ended.add(light.name);
  });
  return () => [...ended];
}

/** What pages say of them. */
async function lostLinks(hands: readonly Hand[]): Promise<string[]> {
  const told = hands.map(async ({ page, isOther }) => {
    const { notes, toasts } = await look(page);
    const texts = [...notes, ...toasts].filter((text) => /connecting/i.test(text));
    return texts.map((text) => (isOther ? OTHER : '') + text);
  });
  return (await Promise.all(told)).flat();
}

/** What happens while nobody touches anything, wherever the walk has led. */
export async function quietFlaws(
  { seed }: Walk,
  home: VirtualHome,
  hands: readonly Hand[],
  lights: readonly VirtualController[],
): Promise<string[]> {
  const places = await Promise.all(hands.map(({ page }) => look(page)));
  // A page that is back at home shows no light any more, so neither its texts nor its links are
  // watched.
  const open = hands.filter((_, index) => places[index]?.path !== HOME);
  await remaining(() => lostLinks(open));
  const before = lights.map(keptBy);
  const told = lights.map(listenTo);
  const endedLinks = followLinks(
    home,
    open.flatMap(({ shown }) => shown),
  );
  const notices = new Set<string>();
  // Squaring favors short waits: a draw of 0.5 gives 2000 + 18000 × 0.25 = 6500 ms, not 11000.
  const ms = SHORTEST_MS + (LONGEST_MS - SHORTEST_MS) * chance(seed, 'quiet') ** 2;
  for (const end = performance.now() + ms; performance.now() < end; await pause(LOOK_EVERY_MS)) {
    for (const text of await lostLinks(open)) notices.add(text);
  }
  const flaws = [
    ...endedLinks().map((name) => `the link of ${name} ended`),
    ...[...notices].map((text) => `a page said “${text}”`),
    ...keptWithoutAsking(lights, before, [], []),
  ];
  if (flaws.length === 0) return [];
  // Being told something is no flaw in itself; it is added only to help explain one.
  const news = lights.map(({ name }, index) => `${name} was told ${told[index]?.().join('; ')}`);
  return [`While nobody touched anything, ${[...flaws, ...news].join(', ')}`];
}
