/*
 * How long tests wait for whatever has to come. How long something takes says nothing on a machine
 * that does other things as well, so this is only there for what never comes.
 */

/** Somebody waits for tests that were asked for by name, mostly to find out what is wrong with them. */
export const isAwaited = process.env.LIGHTS_TESTS === 'named';

/** Also for what the app does or says only after it has waited in vain. */
export const LONG_STEP_MS = 60_000;

/** For what a page is to show. */
export const STEP_MS = isAwaited ? 10_000 : LONG_STEP_MS;

export const TEST_MS = 6 * LONG_STEP_MS;
