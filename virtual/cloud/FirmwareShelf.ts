import { createHash } from 'node:crypto';
import type { VirtualController } from '../controllers/VirtualController';
import { hexFileOf, makeImage } from '../firmware/image';
import { install } from '../firmware/install';

const IMAGE_LENGTH = 48 * 1024;
/** Where the two parts of an image belong in the memory of lights that take it in segments. */
const FIXED_PLACE = 0x1102_0000;
const OTHER_PLACE = 0x1fff_4000;
const FIXED_LENGTH = 40 * 1024;
const segmentLoaders: readonly number[] = [1, 2, 9, 10];

/** Hides what is stored from those who only look at it. */
const HIDING_KEY = 0x5a;

const STEP_PERCENT = 10;
const STEP_MS = 1000;

export interface Release {
  version: number;
  notes?: string;
  /** The light can't do without it. */
  isForced?: boolean;
  length?: number;
}

interface Shelved extends Release {
  model: number;
  /** As the light has it in the end. */
  image: Uint8Array;
  file: Uint8Array;
  digest: string;
}

/** What the maker has given out for its controllers. */
export class FirmwareShelf {
  readonly #releases: Shelved[] = [];
  /** Lights that the cloud reaches itself, by their code. */
  readonly reached: Map<string, VirtualController>;
  readonly #remote = new Map<string, { percent: number; isRunning: boolean }>();

  constructor(reached = new Map<string, VirtualController>()) {
    this.reached = reached;
  }

  /** Gives out new firmware for all controllers like this one. */
  release(controller: VirtualController, release: Release): Shelved {
    const { model, mcuType = 0 } = controller;
    const image = makeImage(release.version, release.length ?? IMAGE_LENGTH);
    const key = HIDING_KEY ^ (model & 0xff);
    const file = written(image, mcuType).map((byte) => byte ^ key);
    const digest = createHash('md5').update(file).digest('hex');
    const shelved = { ...release, model, image, file, digest };
    this.#releases.unshift(shelved);
    return shelved;
  }

  /** What there is for a controller that has this version. */
  offerTo(model: number, version: number, address: string) {
    const release = this.#releases.find((each) => each.model === model && each.version > version);
    if (!release) return undefined;
    const { digest, file, notes = null, isForced = false } = release;
    const mcu = {
      versionCode: release.version,
      versionName: `V${[...String(release.version)].join('.')}`,
      url: `${address}${digest}`,
      md5: digest,
      size: file.length,
      encryptedKey: HIDING_KEY,
    };
    return { mcu, module: null, releaseNotes: notes, forceUpdate: isForced };
  }

  /** `range` is what a browser would ask for to go on with a download. */
  file(digest: string, range = ''): { status: number; body: Uint8Array } | undefined {
    const file = this.#releases.find((each) => each.digest === digest)?.file;
    const [, from, to] = /^bytes=(\d+)-(\d+)$/.exec(range) ?? [];
    if (!file || from === undefined) return file && { status: 200, body: file };
    return { status: 206, body: file.slice(Number(from), Number(to) + 1) };
  }

  /** Writes the newest firmware into a light far away, as long as that takes. */
  updateRemotely(code: string): boolean {
    const controller = this.reached.get(code);
    const release = this.#releases.find(({ model }) => model === controller?.model);
    if (!controller || !release) return false;
    const update = { percent: 0, isRunning: true };
    this.#remote.set(code, update);
    const timer = setInterval(() => {
      if (controller.silent) return;
      update.percent += STEP_PERCENT;
      if (update.percent < 100) return;
      clearInterval(timer);
      update.isRunning = false;
      install(controller, release.image, release.version);
    }, STEP_MS);
    return true;
  }

  remoteProgress(code: string) {
    const { percent = 0, isRunning = false } = this.#remote.get(code) ?? {};
    const fwVersion = this.reached.get(code)?.config.version ?? 0;
    return { deviceCode: code, fwVersion, state: isRunning ? 2 : 1, progress: percent };
  }
}

/** In the form that the light's loader reads. */
function written(image: Uint8Array, mcuType: number): Uint8Array {
  if (!segmentLoaders.includes(mcuType)) return image;
  return hexFileOf([
    { address: FIXED_PLACE, data: image.slice(0, FIXED_LENGTH) },
    { address: OTHER_PLACE, data: image.slice(FIXED_LENGTH) },
  ]);
}
