/*
 * Keeps scene pictures on the phone and exchanges them when the cloud offers a newer version. A
 * load first shows what is in the picture's folder, then asks for an offer, fetches and checks the
 * archive, unpacks it beside the kept folder and moves it into place once it can be read. The
 * observable map holds what can be drawn now, while the folders and the list of ids outlast the
 * app. Both loading and listing go through #show, the one place that fills the map.
 */
import { observable, runInAction } from 'mobx';
import { hexOf } from '../../../base/digits';
import { integer, record, text } from '../../../base/json';
import { logError, logWarn } from '../../../base/log';
import { md5 } from '../../../base/md5';
import type { CloudClient } from '../../../cloud/CloudClient';
import { payloadOf } from '../../../cloud/CloudResponse';
import { isSecureAddress } from '../../../cloud/isSecureAddress';
import { appLocale } from '../../../l10n/appLocale';
import type { Files } from '../../../platform/Files';
import type { Http } from '../../../platform/Http';
import { readText } from '../../../platform/textFiles';
import { preference } from '../../../shell/preferences';
import {
  type DescribedImage,
  type PictureDescription,
  readDescription,
} from './pictureDescription';
import type { SceneLayer, ScenePicture } from './ScenePicture';

const BUNDLE = '/device/scene_ui';
/**
 * The folder name is the hex MD5 of the bundle's name; each picture has a folder below it, named
 * by its number.
 */
const FOLDER = `scene/${hexOf(md5(new TextEncoder().encode(BUNDLE)))}`;
/**
 * 33554432 bytes, passed along as the most that the answer may have.
 */
const MOST_BYTES = 32 * 1024 * 1024;
const RECEIVE_TIMEOUT_MS = 180_000;

const readOffer = record({ version: integer, file: text, checksum: text });

/** The numbers of the pictures that are kept. */
const keptIds = () => preference('scene:pictures', 'strings', []);

/**
 * The version is kept beside the picture because it decides whether an offer is newer.
 */
interface KeptPicture {
  picture: ScenePicture;
  version: number;
}

export interface PictureSources {
  cloud: CloudClient;
  http: Http;
  files: Files;
}

/** Pictures that lights name and that the app doesn't bring along. They are kept on the phone. */
export class DownloadedPictures {
  readonly #sources: PictureSources;
  /**
   * Not deep: entries coming and going are observed, while the pictures themselves are stored as
   * they are.
   */
  readonly #pictures = observable.map<number, KeptPicture>({}, { deep: false });
  readonly #running = new Map<number, Promise<void>>();

  constructor(sources: PictureSources) {
    this.#sources = sources;
  }

  /** Observable: it is there as soon as it has been loaded. */
  find(imageId: number): ScenePicture | undefined {
    return this.#pictures.get(imageId)?.picture;
  }

  /** All that this phone has, also those that no light names any more. */
  async all(): Promise<readonly ScenePicture[]> {
    // The ids are kept as strings but the map's keys are numbers, so without the conversion no
    // picture would be recognised as already there.
    const missing = keptIds()
      .get()
      .map(Number)
      .filter((imageId) => !this.#pictures.has(imageId));
    // One unreadable folder doesn't spoil the list: #show logs a failed reading and leaves that
    // picture out.
    await Promise.all(missing.map((imageId) => this.#show(imageId, `${FOLDER}/${imageId}`)));
    return [...this.#pictures.values()].map(({ picture }) => picture);
  }

  /** Shows the picture that is kept, then looks for a newer one. Further calls meanwhile wait for the same. */
  load(imageId: number): Promise<void> {
    // The promise is stored before #load can delete it, because #load awaits something on each way
    // to its end.
    const running = this.#running.get(imageId) ?? this.#load(imageId);
    this.#running.set(imageId, running);
    return running;
  }

  async #load(imageId: number): Promise<void> {
    const folder = `${FOLDER}/${imageId}`;
    // Errors end here as a warning, so callers of load needn't catch. A picture that was shown
    // before the error stays.
    try {
      // Skipped when the picture is in memory, which saves reading the files and making new object
      // URLs.
      if (!this.#pictures.has(imageId)) await this.#show(imageId, folder);
      await this.#refresh(imageId, folder);
    } catch (error) {
      logWarn('ScenePictures', `fetch from remote error ${error}, picture ${imageId}`);
    } finally {
      this.#running.delete(imageId);
    }
  }

  async #refresh(imageId: number, folder: string): Promise<void> {
    const { cloud, files } = this.#sources;
    // Without a configuration there is no address to ask, and what is kept has to do.
    if (!cloud.config) return;
    const offer = payloadOf(
      await cloud.askAsUser({
        url: `${cloud.config.productAddress}/device/scene/image/get`,
        body: { bundleKey: BUNDLE, imageId },
        read: readOffer,
      }),
    );
    // With nothing kept, -1 lets even version 0 count as newer.
    const version = this.#pictures.get(imageId)?.version ?? -1;
    // With version 3 kept, offers of 2 and 3 are passed over and 4 is fetched. An offer without a
    // file is passed over as well.
    if (!offer || offer.file === '' || offer.version <= version) return;
    // Logged apart from other troubles, then thrown on, so that nothing is unpacked.
    const archive = await this.#download(offer.file, offer.checksum).catch((error) => {
      logError('ScenePictures', 'download error!');
      throw error;
    });
    // The old picture stays until the new one is known to be whole.
    const unchecked = `${folder}.new`;
    await files.unpack(unchecked, archive);
    // Reading it fully is the check: a missing image or a refused description throws by itself, a
    // missing description gives nothing and is turned into an error here.
    if (!(await this.#read(unchecked))) throw new Error('The archive has no description');
    await files.move(unchecked, folder);
    // Read again from its final place, so the map shows what the next start will find.
    await this.#show(imageId, folder);
  }

  async #download(url: string, checksum: string): Promise<Uint8Array> {
    // Checked before the request, as the address comes from the cloud's answer.
    if (!isSecureAddress(url)) throw new Error(`${url} is no secure address`);
    const { status, body } = await this.#sources.http.request({
      method: 'GET',
      url,
      receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
      maxBytes: MOST_BYTES,
    });
    // Comes before the checksum, so that an error page is reported by its status and not as a
    // damaged archive.
    if (status !== 200) throw new Error(`HTTP status ${status}`);
    // The offered checksum may have capital letters, so it is lowered before the two are compared.
    if (hexOf(md5(body)) !== checksum.toLowerCase()) throw new Error('The archive is damaged');
    return body;
  }

  async #show(imageId: number, folder: string): Promise<void> {
    // A folder that can't be read counts as none: the map, the list of ids and a picture shown
    // earlier stay as they are.
    const kept = await this.#read(folder).catch((error) => logWarn('ScenePictures', error));
    if (!kept) return;
    const { description, images } = kept;
    // Object URLs keep their bytes in memory until they are revoked, which happens below when a
    // newer picture takes over.
    const addresses = images.map((image) => URL.createObjectURL(new Blob([image])));
    const before = this.#pictures.get(imageId)?.picture;
    // After an await the code is outside any action, so the change needs one of its own.
    runInAction(() =>
      this.#pictures.set(imageId, {
        version: description.version,
        picture: pictureFrom(imageId, description, addresses),
      }),
    );
    const ids = keptIds();
    const known = ids.get();
    // An exchanged picture is in the list already; adding it again would list it twice.
    if (!known.includes(String(imageId))) ids.keep([...known, String(imageId)]);
    if (before) {
      // Comes after the map has the new picture, so the map doesn't hold a revoked address.
      // Without a dual image both layers share one address, and revoking it a second time does
      // nothing.
      for (const { image } of [before.single, before.dual]) URL.revokeObjectURL(image);
    }
  }

  /** Nothing if there is none; one that lacks a part is refused. */
  async #read(folder: string) {
    const { files } = this.#sources;
    const json = await readText(files, `${folder}/description.json`);
    if (json === undefined) return undefined;
    const description = readDescription(JSON.parse(json));
    const { renderImage, dualRenderImage } = description;
    // The order matters: the single image comes first and the dual one second, as pictureFrom
    // takes their addresses by position.
    const names = [renderImage.imageName ?? 'background.png'];
    if (dualRenderImage) names.push(dualRenderImage.imageName ?? 'background_dual.png');
    const images = await Promise.all(
      names.map(async (name) => {
        const image = await files.read(`${folder}/${name}`);
        // Throwing makes the whole reading fail, so a picture is shown with all its images or not
        // at all.
        if (!image) throw new Error(`${name} is missing`);
        return image as Uint8Array<ArrayBuffer>;
      }),
    );
    return { description, images };
  }
}

/**
 * Given one address, the dual layer takes it as well, and without a dual description it takes the
 * single one's size and areas too.
 */
function pictureFrom(
  imageId: number,
  { title, renderImage, dualRenderImage }: PictureDescription,
  [image = '', dualImage = image]: readonly string[],
): ScenePicture {
  return {
    imageId,
    // A function and not a text, so the title follows the app's language when that changes after
    // loading. Other languages than zh and ru get the default.
    title: () => {
      const { language } = appLocale;
      return language === 'zh' || language === 'ru' ? title[language] : title.defaulted;
    },
    single: layerFrom(renderImage, image),
    dual: layerFrom(dualRenderImage ?? renderImage, dualImage),
  };
}

/**
 * The described renders become the areas of the layer unchanged, in the pixels of the image's
 * described width and height.
 */
const layerFrom = ({ width, height, renders }: DescribedImage, image: string): SceneLayer => ({
  width,
  height,
  image,
  areas: renders,
});
