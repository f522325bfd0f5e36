import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import type { AccountStore } from '../../cloud/AccountStore';
import {
  type AppNews,
  askForAppInfo,
  type BannerImage,
  type HomeNotice,
  readAppNews,
} from '../../cloud/AppInfo';
import type { CloudClient } from '../../cloud/CloudClient';
import { CloudCode } from '../../cloud/CloudResponse';
import type { KnownPlatform } from '../../cloud/phoneDetails';
import { preference } from '../../shell/preferences';

/** What the last notice said that the user has closed. It need not be told again. */
const closedNotice = preference('home:closedNotice', 'string');
/** Shown until the cloud answers: what came later would push the lights away under the finger. */
const lastNews = preference('home:news', 'string', '{}');

/** What the maker's cloud has to say on the home page. */
export class HomeNews {
  banner: readonly BannerImage[] = [];
  notice: HomeNotice | undefined = undefined;
  /** A user with an account misses something then. */
  isCloudAway = false;

  readonly #cloud: CloudClient;
  readonly #account: AccountStore;
  readonly #platform: KnownPlatform;

  constructor(cloud: CloudClient, account: AccountStore, platform: KnownPlatform) {
    this.#cloud = cloud;
    this.#account = account;
    this.#platform = platform;
    makeAutoObservable(this, { banner: observableRef, notice: observableRef });
    try {
      this.#show(readAppNews(JSON.parse(lastNews.get())));
    } catch (error) {
      logWarn('HomeNews', `the last news can't be read: ${error}`);
    }
  }

  async load(): Promise<void> {
    const { user } = this.#account;
    const { code, payload } = await askForAppInfo(this.#cloud, this.#platform);
    runInAction(() => {
      if (code === CloudCode.noAnswer) {
        this.isCloudAway = this.#account.signedInUid !== undefined;
        this.notice = undefined;
      }
      if (code !== CloudCode.success || !payload) return;
      this.isCloudAway = false;
      const { app = {} } = payload;
      this.#show(app);
      this.#account.setHasNewAppVersion(app.newVersion !== undefined);
      lastNews.keep(JSON.stringify(app));
    });
    // The user may have changed their name or picture while the answer was on its way.
    if (payload?.user && this.#account.user === user)
      await this.#account.updateProfile(payload.user);
  }

  closeNotice(): void {
    closedNotice.keep(this.notice?.content);
    this.notice = undefined;
  }

  #show({ homeBanner, homeNotice }: AppNews): void {
    this.banner = homeBanner?.images ?? [];
    this.notice = homeNotice?.content === closedNotice.get() ? undefined : homeNotice;
  }
}
