import { textBytes } from './bytes';
import { acknowledged, type SomeOperations } from './Operation';
import { edit } from './PendingChanges';

/** A light that refuses a name says so at once. */
const REFUSAL_MS = 1500;

/** What a controller is called and how it shows itself, and commands that stand in no other table. */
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
    // Where packets get lost, the light gets its name twice before that counts as told.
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
