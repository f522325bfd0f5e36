import { TavikException, TavikParseException } from '../command/DeviceExceptions';

/**
 * Sends a change that the light's report doesn't tell of, and that people rely on. The light is asked whether it has
 * the change, and gets it once more if it got lost. Throws when the light still has something else.
 */
export async function makeSure(
  send: () => Promise<unknown>,
  isTaken: () => Promise<boolean>,
): Promise<void> {
  let failure: unknown;
  for (let tries = 0; tries < 2; tries += 1) {
    failure = undefined;
    await send().catch((error: unknown) => {
      failure = error;
    });
    // The light has got the change, and refused it.
    if (failure instanceof TavikException) break;
    if (await isTaken()) return;
  }
  throw failure ?? new TavikParseException('The light has kept what it had');
}
