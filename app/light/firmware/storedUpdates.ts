import { preference } from '../../shell/preferences';

/** Updates that have begun and whose end nobody has seen, as JSON. */
export const storedUpdates = preference('firmware:unfinished', 'strings', []);
