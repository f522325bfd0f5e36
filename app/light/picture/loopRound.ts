import { createAtom, type IAtom } from 'mobx';

interface Loop {
  /** What the light began with. */
  start: string;
  since: number;
  turned: IAtom;
}

/** By the record of the light. */
const loops = new WeakMap<object, Loop>();

const now = () => performance.now() / 1000;

/**
 * How many effects a light has gone through by itself. It doesn't tell, so the app counts along,
 * once for all that show the light.
 */
export function loopRound(lights: object, start: string, seconds: number): number {
  const known = loops.get(lights);
  const loop = known?.start === start ? known : beginLoop(start, seconds);
  loops.set(lights, loop);
  loop.turned.reportObserved();
  return Math.floor((now() - loop.since) / seconds);
}

function beginLoop(start: string, seconds: number): Loop {
  const since = now();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const turned = createAtom('loopRound', wait, () => clearTimeout(timer));

  function wait(): void {
    const passed = (now() - since) % seconds;
    timer = setTimeout(turn, (seconds - passed) * 1000);
  }

  function turn(): void {
    wait();
    turned.reportChanged();
  }

  return { start, since, turned };
}
