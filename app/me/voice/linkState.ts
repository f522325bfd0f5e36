import { randomUuid } from '../../base/randomUuid';
import { scrambleText } from '../../cloud/scrambleText';
import { preference } from '../../shell/preferences';

const PRODUCT = 'Corvalo';
const VALID_SECONDS = 10 * 60;

/** Stored, since the way to a voice assistant and back is a new start of the app. */
const lastState = preference('voice:link_state', 'string');

const secondsNow = () => Math.floor(Date.now() / 1000);

/** Shows, when a voice assistant sends it back, that it was this app that has sent the user there. */
export async function makeLinkState(): Promise<string> {
  const time = String(secondsNow());
  const state = [PRODUCT, time, scrambleText(time), randomUuid()].join('.');
  await lastState.set(state);
  return state;
}

/** True once, and only for a while. */
export async function takeLinkState(state: string | null): Promise<boolean> {
  if (!state || state !== lastState.get()) return false;
  await lastState.set(undefined);
  return secondsNow() - Number(state.split('.')[1]) <= VALID_SECONDS;
}
