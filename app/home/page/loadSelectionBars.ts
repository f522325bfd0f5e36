/** Loaded on demand: only people who edit their lists see these bars. */
export const loadSelectionBars = async () => (await import('./SelectionBars')).SelectionBars;
