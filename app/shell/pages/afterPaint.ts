import type { Unsubscribe } from '../../base/events';

/** Calls back once the browser has painted what there is now; until then, work would hold that up. */
export function afterPaint(work: () => void): Unsubscribe {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(work);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
