import type { Page } from 'playwright-core';

/** What is left of the time for one frame when the browser has had its own part. */
const DROPPED_MS = 25;

/** Counts the frames of a page while something happens on it: "0 of 300" is as it should be. */
export async function droppedFrames(page: Page, work: () => Promise<void>): Promise<string> {
  const frames = await page.evaluateHandle(() => {
    const found: number[] = [];
    let last = performance.now();
    const note = (now: number) => {
      found.push(now - last);
      last = now;
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    return found;
  });
  await work();
  const times = await frames.jsonValue();
  return `${times.filter((ms) => ms > DROPPED_MS).length} of ${times.length}`;
}
