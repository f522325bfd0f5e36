/** Only whoever edits their lights sees them. */
export const loadSelectionBars = async () => (await import('./SelectionBars')).SelectionBars;
