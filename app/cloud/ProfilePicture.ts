import { makeAutoObservable, reaction, runInAction } from 'mobx';
import { toBase64 } from '../base/base64';
import { logWarn } from '../base/log';
import type { Files } from '../platform/Files';
import { PlatformService } from '../shell/platform';
import { serviceKey } from '../shell/services';
import { type AccountStore, AccountStoreService } from './AccountStore';
import { type CloudClient, CloudClientService } from './CloudClient';

const FOLDER = 'user';

/** The signed-in user's picture, kept as a file so that it shows without a network. */
export class ProfilePicture {
  /** For an image element; absent while there is no picture. */
  url: string | undefined = undefined;

  readonly #account: AccountStore;
  readonly #cloud: CloudClient;
  readonly #files: Files;
  /** Of the picture that is shown. */
  #address: string | undefined;

  constructor(account: AccountStore, cloud: CloudClient, files: Files) {
    this.#account = account;
    this.#cloud = cloud;
    this.#files = files;
    makeAutoObservable(this);
    // The cloud tells of its users again and again: a picture that couldn't be had gets another try.
    reaction(
      () => account.user,
      (user) => this.#show(user?.avatar),
      { fireImmediately: true },
    );
  }

  async #show(address: string | undefined): Promise<void> {
    if (address !== undefined && address === this.#address) return;
    const picture = address ? await this.#load(address) : undefined;
    // The user may have changed while the picture was on its way.
    if (this.#account.user?.avatar !== address) return;
    this.#address = picture && address;
    runInAction(() => {
      this.url = picture && `data:image/png;base64,${toBase64(picture)}`;
    });
  }

  async #load(address: string): Promise<Uint8Array | undefined> {
    try {
      // Few users have a picture.
      const { fileNameOf } = await import('./fileNameOf');
      const file = `${FOLDER}/${fileNameOf(address)}`;
      const stored = await this.#files.read(file);
      if (stored) return stored;
      const name = encodeURIComponent(address.slice(address.lastIndexOf('/') + 1));
      const { config } = this.#cloud;
      const picture =
        config && (await this.#cloud.download(`${config.address}/user/avatar/get/${name}`));
      if (picture) await this.#files.write(file, picture);
      return picture;
    } catch (error) {
      logWarn('ProfilePicture', error);
      return undefined;
    }
  }
}

export const ProfilePictureService = serviceKey(
  'ProfilePicture',
  (services) =>
    new ProfilePicture(
      services.get(AccountStoreService),
      services.get(CloudClientService),
      services.get(PlatformService).files,
    ),
);
