import { TavikException, TavikParseException } from '../command/DeviceExceptions';

/**
 * For what a light's report doesn't tell, and people rely on: sends it, asks the light, and sends it
 * once more if it got lost. Throws when the light still has something else.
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
    // It has got it, and has said no.
    if (failure instanceof TavikException) break;
    if (await isTaken()) return;
  }
  throw failure ?? new TavikParseException('The light has kept what it had');
}
