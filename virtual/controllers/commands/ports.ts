import { type Argb, argb } from '../../../app/base/color';
import type { GradientStop } from '../../../app/device/records/Lfx';
import type { LightsConfigData } from '../../../app/device/records/LightsConfigData';
import type { ControllerCore } from '../ControllerCore';
import { type CommandHandler, Misunderstanding } from '../ControllerFamily';

/** A command for the lights of some ports, which has this many arguments and no others. */
export function forPorts(
  count: number | readonly number[],
  change: (port: LightsConfigData, args: readonly number[]) => void,
): CommandHandler {
  const counts = [count].flat();
  return ({ config }, args, ports) => {
    if (!counts.includes(args.length)) throw new Misunderstanding();
    for (const [port, lights] of config.ports) {
      if ((port & ports) !== 0) change(lights, args);
    }
  };
}

/** A command that always means all ports. */
export function forAllPorts(
  change: (port: LightsConfigData, args: readonly number[]) => void,
): CommandHandler {
  return ({ config }, args) => {
    for (const lights of config.ports.values()) change(lights, args);
  };
}

export function firstPort({ config }: ControllerCore): LightsConfigData {
  return config.ports.get(1) as LightsConfigData;
}

export function colorAt(args: readonly number[], index: number): Argb {
  const [red = 0, green = 0, blue = 0] = args.slice(index);
  return argb(red, green, blue);
}

/** A count, then that many stops of four bytes. */
export function stopsAt(args: readonly number[], index: number): GradientStop[] {
  return Array.from({ length: args[index] ?? 0 }, (_, stop) => {
    const start = index + 1 + 4 * stop;
    return { position: args[start] ?? 0, color: colorAt(args, start + 1) };
  });
}
