import { serviceKey } from '../../../shell/services';

/**
 * Has lights forget an account that is gone: nobody else could use those that only its keys reach. Gives the
 * names of those that couldn't be told, and never rejects.
 */
export const ReleaseLightsService = serviceKey<() => Promise<readonly string[]>>('ReleaseLights');
