const areas = new Map<string, Map<string, unknown>>();

/**
 * A page's state that is still there when the page opens again, until its area is forgotten: the
 * tab that was open, what was chosen. An area is as a rule a module, and the key one of its pages.
 */
export function keptState<State>(area: string, key: string, create: () => State): State {
  const states = areas.get(area) ?? new Map<string, unknown>();
  areas.set(area, states);
  if (!states.has(key)) states.set(key, create());
  return states.get(key) as State;
}

/** The next pages of this area start afresh. */
export function forgetStates(area: string): void {
  areas.delete(area);
}
