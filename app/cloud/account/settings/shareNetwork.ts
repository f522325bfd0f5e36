import { serviceKey } from '../../../shell/services';

/** Resolves when the account has the last changes of the user's mesh network, or can't be told now. Never rejects. */
export const ShareNetworkService = serviceKey<() => Promise<void>>('ShareNetwork');
