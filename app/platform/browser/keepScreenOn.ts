/**
 * A phone that has gone to sleep hears nothing. Some browsers can't keep it awake; the screen then
 * goes off as always.
 */
export function keepScreenOn(): () => void {
  let lock: WakeLockSentinel | undefined;
  let isOver = false;
  const release = () => void lock?.release();
  const keep = async () => {
    if (document.visibilityState !== 'visible') return;
    lock = await navigator.wakeLock?.request('screen').catch(() => undefined);
    if (isOver) release();
  };
  // The phone ends it whenever the user looks at another app.
  document.addEventListener('visibilitychange', keep);
  void keep();
  return () => {
    isOver = true;
    document.removeEventListener('visibilitychange', keep);
    release();
  };
}
