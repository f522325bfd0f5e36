import { makeAutoObservable, observable, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { isSecureAddress } from '../../cloud/isSecureAddress';
import type { Platform } from '../../platform/Platform';

const FOLDER = 'models';
const LARGEST_PICTURE = 2 * 1024 * 1024;
const DRAWING = /^\s*(<\?xml[^>]*>\s*)?<svg/;
/** Some servers send a web page or a refusal for what they haven't got. */
const TEXT = /^\s*[{<]/;

/** The maker's pictures of models, kept as files so that they show without a network, too. */
export class ModelPictures {
  readonly #platform: Pick<Platform, 'http' | 'files' | 'settings'>;
  readonly #asked = new Set<string>();
  /** For image elements, by the paths that the catalogue names. */
  readonly urls = observable.map<string, string>();

  constructor(platform: Pick<Platform, 'http' | 'files' | 'settings'>) {
    this.#platform = platform;
    makeAutoObservable(this, { urls: false });
  }

  /**
   * Fetches a picture, and has it shown as soon as it is there. If it can't be had, it is tried again the next time.
   */
  async want(path: string): Promise<void> {
    if (path === '' || this.#asked.has(path)) return;
    this.#asked.add(path);
    try {
      const picture = await this.#load(path);
      if (!picture) return;
      const type = DRAWING.test(startOf(picture)) ? 'image/svg+xml' : 'image/png';
      const url = URL.createObjectURL(new Blob([picture.slice()], { type }));
      runInAction(() => this.urls.set(path, url));
    } catch (error) {
      this.#asked.delete(path);
      logWarn('ModelPictures', error);
    }
  }

  async #load(path: string): Promise<Uint8Array | undefined> {
    const { http, files, settings } = this.#platform;
    // The first page doesn't wait for it.
    const { fileNameOf } = await import('../../cloud/fileNameOf');
    const file = `${FOLDER}/${fileNameOf(path)}`;
    const kept = await files.read(file);
    if (kept || !settings.cloudAddress) return kept;
    const url = new URL(path, settings.cloudAddress).href;
    if (!isSecureAddress(url)) throw new Error(`${url} is no secure address`);
    const { status, body } = await http.request({ method: 'GET', url, maxBytes: LARGEST_PICTURE });
    const start = startOf(body);
    if (status !== 200 || (TEXT.test(start) && !DRAWING.test(start))) {
      throw new Error(`${url} has no picture: HTTP status ${status}`);
    }
    await files.write(file, body);
    return body;
  }
}

const startOf = (file: Uint8Array) => new TextDecoder().decode(file.subarray(0, 200));
