import { map, nothing, optional } from '../../../base/json';
import { logDebug, timeText } from '../../../base/log';
import type { CloudClient } from '../../../cloud/CloudClient';
import { unwrapCloudResult } from '../../../cloud/CloudResponse';
import type { MeshNetWork } from './MeshNetWork';
import { networkJson, readNetwork } from './meshJson';

/** The copy of the network that all phones of an account share. */
export class MeshCloudClient {
  readonly #cloud: CloudClient;

  constructor(cloud: CloudClient) {
    this.#cloud = cloud;
  }

  /**
   * Nothing when the account has no network. Fails when the network can't be read: nobody may take it for missing,
   * and put another one in its place.
   */
  async fetchRemoteNetwork(): Promise<MeshNetWork | undefined> {
    const answer = await this.#cloud.askAsUser({
      url: this.#addressOf('get'),
      read: optional(map),
    });
    const json = unwrapCloudResult(answer);
    return json && readNetwork(json);
  }

  async uploadNetwork(network: MeshNetWork): Promise<void> {
    logDebug('MeshCloudClient', `sync network to remote: ${timeText(network.lastModifiedTime)}`);
    unwrapCloudResult(
      await this.#cloud.askAsUser({
        url: this.#addressOf('update'),
        body: networkJson(network),
        read: nothing,
      }),
    );
  }

  #addressOf(action: string): string {
    return `${this.#cloud.config?.productAddress}/user/btmesh/${action}`;
  }
}
