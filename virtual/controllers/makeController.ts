import type { ControllerFamily } from './ControllerFamily';
import { VirtualController } from './VirtualController';

export interface ControllerOptions {
  name?: string;
  /** Twelve hexadecimal digits; no two controllers have the same by default. */
  mac?: string;
}

let controllersMade = 0;

function nextMac(): string {
  controllersMade += 1;
  return (0xa0b0_c000_0000 + controllersMade).toString(16);
}

/** As it comes out of its box. */
export function makeController(
  model: number,
  family: ControllerFamily,
  { name = `Controller ${controllersMade + 1}`, mac = nextMac() }: ControllerOptions,
): VirtualController {
  return new VirtualController({ name, mac, model, family });
}
