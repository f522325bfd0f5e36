import { serviceKey } from '../../../shell/services';

/**
 * Has lights forget an account that is gone: nobody else could use those that only its keys reach. Gives the
 * names of those that couldn't be told, and never rejects.
 */
export type ReleaseLights = () => Promise<readonly string[]>;

/** Its code has to be there before the account goes: afterwards, it would be too late for a second try. */
export const ReleaseLightsService = serviceKey<() => Promise<ReleaseLights>>('ReleaseLights');
