import { findChromium } from '../chromium';
import { launchBrowser } from '../launchBrowser';
import { type AppOptions, type AppPlace, startApp } from '../startApp';
import { type Walk, walkOf } from './plan';
import { type Outcome, takeWalk } from './walk';

interface Orders {
  built: AppPlace['built'];
  /** Of the first walk; each later one has the next. */
  seed: number;
  /** No walk begins later; there is always one. */
  minutes: number;
  abreast: number;
  wanted: Partial<Walk>;
  /** How its owner has set it. */
  phone: Pick<AppOptions, 'colorScheme' | 'hasMotion'>;
  tell(walk: Walk, outcome: Outcome, seconds: number): void;
}

/** Takes one walk after the other, several side by side, and tells of each. */
export async function walkOn({ built, seed, minutes, abreast, wanted, phone, tell }: Orders) {
  const browser = await launchBrowser(await findChromium());
  const end = performance.now() + minutes * 60_000;
  const walks = { all: 0, flawed: 0 };
  let next = seed;
  const walkOneByOne = async () => {
    do {
      const walk = walkOf(next++, wanted);
      const startedAt = performance.now();
      const endings: (() => Promise<void>)[] = [];
      const place = { browser, built, onEnd: (end: () => Promise<void>) => void endings.push(end) };
      const outcome = await takeWalk(walk, (options) => startApp({ ...options, ...phone }, place));
      for (const end of endings.reverse()) {
        // The ends also tell of errors in the page, and of commands that a light didn't understand.
        await end().catch((error) => {
          outcome.flaws.push([error, ...(error.errors ?? [])].join(', '));
        });
      }
      walks.all += 1;
      if (outcome.flaws.length > 0) walks.flawed += 1;
      tell(walk, outcome, (performance.now() - startedAt) / 1000);
    } while (performance.now() < end && browser.isConnected());
  };
  try {
    await Promise.all(Array.from({ length: abreast }, walkOneByOne));
  } finally {
    await browser.close();
  }
  return walks;
}
