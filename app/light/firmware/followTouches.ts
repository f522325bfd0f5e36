import { pause } from '../../base/waiting';

const QUIET_MS = 1500;
const TOUCHES = ['pointerdown', 'pointermove', 'pointerup', 'pointercancel', 'wheel', 'keydown'];

/**
 * Resolves when nobody has touched the screen for a moment: what opens by itself must not get
 * under a finger. It has to be called before anyone could begin to.
 */
export function followTouches(signal?: AbortSignal): { untilQuiet: () => Promise<void> } {
  const pressed = new Set<number>();
  let touchedAt = 0;
  const take = (event: Event) => {
    touchedAt = performance.now();
    if (!(event instanceof PointerEvent)) return;
    if (event.type === 'pointerdown') pressed.add(event.pointerId);
    else if (event.type !== 'pointermove') pressed.delete(event.pointerId);
  };
  for (const type of TOUCHES)
    addEventListener(type, take, { capture: true, passive: true, ...(signal && { signal }) });
  return {
    async untilQuiet() {
      while (!signal?.aborted && (pressed.size > 0 || performance.now() - touchedAt < QUIET_MS)) {
        await pause(QUIET_MS / 5);
      }
    },
  };
}
