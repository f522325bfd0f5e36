import { decode, encode } from '../../base/layout';
import { networkToJoinLayout, readJoinedController } from '../records/JoinedNetwork';
import { networkInfoLayout } from '../records/NetworkInfo';
import type { SomeOperations } from './Operation';

/** The Wi-Fi network of a controller. */
export const networkOperations = {
  readNetworkInfo: ({ device: { config } }) => ({
    command: 'getNetworkInfo',
    args: [],
    plain: true,
    reply: {
      read(reply) {
        if (reply.length === 0) return undefined;
        config.networkInfo = decode(networkInfoLayout, reply);
        return config.networkInfo;
      },
    },
  }),

  configNetwork: (_, network, wait) => ({
    command: 'configNetwork',
    args: encode(networkToJoinLayout, network),
    topic: 'none',
    reply: { ...wait, read: readJoinedController },
  }),
} satisfies SomeOperations;
