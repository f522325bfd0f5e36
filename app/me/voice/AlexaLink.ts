import { makeAutoObservable, runInAction } from 'mobx';
import { alexaState, linkAlexa, unlinkAlexa } from '../../cloud/aiPlatforms';
import { type CloudClient, CloudClientService } from '../../cloud/CloudClient';
import { CloudCode, type CloudResponse, unwrapCloudResult } from '../../cloud/CloudResponse';
import { services } from '../../shell/services';

/** Whether Alexa may drive the lights of the user's account. */
export class AlexaLink {
  /** As far as the cloud has told. Set before the page that shows it opens. */
  linked = false;
  readonly #cloud: CloudClient;
  #changes = 0;

  constructor(cloud: CloudClient) {
    this.#cloud = cloud;
    makeAutoObservable(this);
  }

  /** Asks the cloud. When it doesn't answer, what was known last holds. */
  async queryEnabled(): Promise<void> {
    const before = this.#changes;
    const { code } = await alexaState(this.#cloud);
    if (code === CloudCode.noAnswer || before !== this.#changes) return;
    this.#set(code === CloudCode.success);
  }

  /** Alexa gave the code for it when the user agreed. */
  async link(code: string, fromWeb: boolean): Promise<void> {
    const answer = await linkAlexa(this.#cloud, { code, fromWeb });
    // The cloud may have done it although its answer got lost, and the code is good for one time only.
    const isSilent = answer.code === CloudCode.noAnswer;
    const { code: outcome } = isSilent ? await alexaState(this.#cloud) : answer;
    if (outcome !== CloudCode.noAnswer) this.#set(outcome === CloudCode.success);
    if (outcome !== CloudCode.success) unwrapCloudResult(answer);
  }

  async unlink(): Promise<void> {
    const answer: CloudResponse = await unlinkAlexa(this.#cloud);
    unwrapCloudResult(answer);
    this.#set(false);
  }

  #set(linked: boolean): void {
    runInAction(() => {
      this.#changes += 1;
      this.linked = linked;
    });
  }
}

let shared: AlexaLink | undefined;

/** The one that all pages watch. */
export function alexaLink(): AlexaLink {
  shared ??= new AlexaLink(services.get(CloudClientService));
  return shared;
}
