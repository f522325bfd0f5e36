import { makeAutoObservable, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { parseUrl } from '../../base/parseUrl';
import type { Http, HttpResponse } from '../../platform/Http';

export type WebPageState =
  | 'asking'
  | 'loading'
  | 'shown'
  | 'failed'
  /** The site doesn't let itself be shown inside another page. */
  | 'browserOnly';

/**
 * One web page shown inside the app. A frame never tells whether its page came, so the page is
 * asked for first: its status decides, not what it says.
 */
export class WebViewModel {
  state: WebPageState = 'asking';
  /** Absent when the address is none that may be shown. */
  readonly url: URL | undefined;
  readonly #http: Http;

  constructor(address: string, http: Http) {
    this.url = webUrl(address);
    this.#http = http;
    makeAutoObservable(this, { url: false });
  }

  async load(): Promise<void> {
    this.state = 'asking';
    const state = await this.#ask();
    runInAction(() => {
      this.state = state;
    });
  }

  frameLoaded(): void {
    if (this.state === 'loading') this.state = 'shown';
  }

  async #ask(): Promise<WebPageState> {
    if (!this.url) return 'failed';
    try {
      const answer = await this.#http.request({ method: 'GET', url: this.url.href });
      if (answer.status >= 400) return 'failed';
      return refusesFrames(answer) ? 'browserOnly' : 'loading';
    } catch (error) {
      logWarn('WebView', error);
      return 'failed';
    }
  }
}

/** Only the web: no scripts, files or data written as an address. */
function webUrl(address: string): URL | undefined {
  const url = parseUrl(address);
  return url && /^https?:$/.test(url.protocol) ? url : undefined;
}

function refusesFrames({ headers }: HttpResponse): boolean {
  const header = (name: string) =>
    Object.entries(headers).find(([key]) => key.toLowerCase() === name)?.[1] ?? '';
  const ancestors = /frame-ancestors([^;]*)/i.exec(header('content-security-policy'))?.[1];
  if (ancestors !== undefined) return !/(^|\s)(\*|https?:)(\s|$)/.test(ancestors);
  return header('x-frame-options') !== '';
}
