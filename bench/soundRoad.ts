/*
 * Measures the delay between a sound and the command that it causes at a light. An oscillator in
 * the page stands in for the microphone, and the app is led to its music page to listen to it.
 * Each beat gives the time at which it began, and the first later `sendSpectrum` in the strip's
 * own record ends the measurement. The difference makes sense only as long as both times come from
 * the same clock.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { touchable } from '../tests/touchable';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { Measurement } from './Figure';

const BEATS = 60;
const BEAT_MS = 120;
/** Until the last beat is over, its silence included. */
const BETWEEN_MS = 150;

/** From the beginning of a beat before the microphone until a light on the network hears of it. */
export const measureSoundRoad: Measurement = async () => {
  const strip = tarnelStrip({ name: 'Strip' });
  const lights = async ({ lan }: { lan: { plugIn(light: typeof strip): Promise<unknown> } }) => {
    await lan.plugIn(strip);
    return [strip];
  };
  return withApp(process.argv[2] ?? '', { lights }, async ({ page }) => {
    const press = (name: string | RegExp) =>
      page.getByRole('button', { name }).and(touchable(page)).first().click();
    await page.context().grantPermissions(['microphone']);
    await page.getByRole('button', { name: 'Strip: power' }).waitFor();
    // Has to come before the app asks for the microphone, and without a reload in between, which
    // would bring the real `getUserMedia` back.
    const beat = await putDrumBeforeMicrophone(page);
    await page.getByRole('list').getByRole('button', { name: 'Strip' }).first().click();
    await press(/^Music$/);
    await press('Phone Microphone');
    await pause(1000);
    const milliseconds: number[] = [];
    for (let count = 0; count < BEATS; count += 1) {
      const beatenAt = await beat();
      // Waits 270 to 310 ms. The random part keeps the beats from falling into step with anything
      // that the app does at regular intervals.
      await pause(BEAT_MS + BETWEEN_MS + Math.random() * 40);
      const heard = strip.received.find(
        ({ command, at }) => command === 'sendSpectrum' && at >= beatenAt,
      );
      // A beat that no command follows adds no value, so there may be fewer than 60.
      if (heard) milliseconds.push(heard.at - beatenAt);
    }
    milliseconds.sort((one, other) => one - other);
    // Needs the sorted list. Of 60 values, 0.5 takes index 29 and 0.95 takes index 56, since 0.95
    // × 59 is 56.05.
    const at = (share: number) => milliseconds[Math.floor(share * (milliseconds.length - 1))];
    return [
      {
        what: 'a beat before the microphone until the light hears of it',
        value: `${at(0.5)} ms (19 of 20 within ${at(0.95)} ms)`,
        aim: 'at most 50 ms',
      },
    ];
  });
};

/** Gives what beats it, and tells when it did. */
async function putDrumBeforeMicrophone(page: Page): Promise<() => Promise<number>> {
  // The handle keeps the context and the volume within reach of later calls, which run in the page
  // as well.
  const drum = await page.evaluateHandle(() => {
    const context = new AudioContext({ latencyHint: 'interactive' });
    const tone = new OscillatorNode(context, { frequency: 200 });
    const volume = new GainNode(context, { gain: 0 });
    const microphone = context.createMediaStreamDestination();
    tone.connect(volume).connect(microphone);
    // An oscillator can be started only once, so it runs all the time and the volume alone makes
    // the beats.
    tone.start();
    navigator.mediaDevices.getUserMedia = async () => microphone.stream;
    return { context, volume };
  });
  return () =>
    drum.evaluate(({ context, volume }, length) => {
      // Taken before the volume is changed, so that the delay of the audio output counts as part
      // of the road.
      const beatenAt = Date.now();
      volume.gain.setValueAtTime(0.8, context.currentTime);
      volume.gain.setValueAtTime(0, context.currentTime + length / 1000);
      return beatenAt;
    }, BEAT_MS);
}
