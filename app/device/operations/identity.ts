import { textBytes } from './bytes';
import { acknowledged, type SomeOperations } from './Operation';
import { edit } from './PendingChanges';

/** Who refuses a name says so at once. */
const REFUSAL_MS = 1500;

/** Which controller it is, and whatever no other operation says to it. */
export const identityOperations = {
  identify: (_, on) =>
    on
      ? {
          command: 'identify',
          args: [1],
          reply: { read: ([place]) => place || undefined, orElse: () => undefined },
        }
      : { command: 'identify', args: [0] },

  /** The name is the app's as well; a controller that can't be told keeps its own. */
  rename({ device }, name) {
    if (name.trim() === '') return undefined;
    const canBeTold =
      device.linkKind !== undefined &&
      !device.model.features.includes('disableAdvertisedNameChange');
    // Where packets get lost, it is told once more before it counts as told.
    const { resendMs = 0 } = device.linkFacts ?? {};
    return {
      command: canBeTold ? 'rename' : undefined,
      args: textBytes(name),
      edits: [edit(device, { name })],
      // No report tells a name, which the phone and the account take over from here.
      ...(canBeTold && {
        reply: {
          ...acknowledged,
          timeoutMs: REFUSAL_MS + resendMs,
          isOptional: true,
          isReadIfSilent: true,
        },
      }),
    };
  },

  sendRawCommand: (_, command, args) =>
    command === 'rename' ? undefined : { command, args, topic: 'none' },
} satisfies SomeOperations;
