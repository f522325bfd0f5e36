import type { ReceivedCommand, VirtualController } from '../virtual/controllers/VirtualController';

type Told = [command: ReceivedCommand['command'], ...args: number[]];

/**
 * What a light is told from now on. That it is read, and asked whether it is still there and genuine, is
 * left out: the app does that by itself, and on a slow machine more often.
 *
 *     const told = listenTo(light);
 *     await model.play(effect);
 *     expect(told()).toEqual([['setLfxMode', 1, 3]]);
 */
export function listenTo(light: VirtualController): () => Told[] {
  const heard = light.received.length;
  return () =>
    light.received
      .slice(heard)
      .filter(isChange)
      .map(({ command, args }) => [command, ...args]);
}

export const isChange = ({ command }: ReceivedCommand): boolean =>
  !/^(getCompositionData|heartbeat|verify)$/.test(String(command));
