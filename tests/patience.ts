/**
 * How long tests wait for whatever has to come. How long something takes says nothing on a machine
 * that does other things as well, so this is only there for what never comes.
 */
export const STEP_MS = 60_000;

export const TEST_MS = 6 * STEP_MS;
