import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import type { AccountStore } from '../../cloud/AccountStore';
import { askForAppInfo, type BannerImage, type HomeNotice } from '../../cloud/AppInfo';
import type { CloudClient } from '../../cloud/CloudClient';
import { CloudCode } from '../../cloud/CloudResponse';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import { logError } from '../../shell/log';
import { preference } from '../../shell/preferences';

/** What the last notice said that the user has closed. It need not be told again. */
const closedNotice = preference('home:closedNotice', 'string');

/** What the maker's cloud has to say on the home page. */
export class HomeNews {
  banner: readonly BannerImage[] = [];
  notice: HomeNotice | undefined = undefined;
  /** A user with an account misses something then. */
  isCloudAway = false;

  readonly #cloud: CloudClient;
  readonly #account: AccountStore;
  readonly #phone: PhoneInfo;

  constructor(cloud: CloudClient, account: AccountStore, phone: PhoneInfo) {
    this.#cloud = cloud;
    this.#account = account;
    this.#phone = phone;
    makeAutoObservable(this, { banner: observableRef, notice: observableRef });
  }

  async load(): Promise<void> {
    const { code, payload } = await askForAppInfo(this.#cloud, this.#phone);
    runInAction(() => {
      if (code === CloudCode.noAnswer) {
        this.isCloudAway = this.#account.signedInUid !== undefined;
        this.notice = undefined;
      }
      if (code !== CloudCode.success || !payload) return;
      this.isCloudAway = false;
      this.banner = payload.app?.homeBanner?.images ?? [];
      const notice = payload.app?.homeNotice;
      this.notice = notice?.content === closedNotice.get() ? undefined : notice;
      this.#account.setHasNewAppVersion(payload.app?.newVersion !== undefined);
    });
    if (payload?.user) await this.#account.updateProfile(payload.user);
  }

  closeNotice(): void {
    closedNotice.set(this.notice?.content).catch((error) => logError('HomeNews', error));
    this.notice = undefined;
  }
}
