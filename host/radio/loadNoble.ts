import type { Noble } from '@stoprocent/noble';

/** Fails on machines for which the library has nothing, and where it isn't installed. */
export async function loadNoble(): Promise<Noble> {
  const before = new Set(process.listeners('SIGINT'));
  const { default: noble } = await import('@stoprocent/noble');
  // Asking for the state starts the radio.
  void noble.state;
  // The library would end the process at Ctrl+C, before the host has put everything away.
  for (const listener of process.listeners('SIGINT')) {
    if (!before.has(listener)) process.off('SIGINT', listener);
  }
  return noble;
}
