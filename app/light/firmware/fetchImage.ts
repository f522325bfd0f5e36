import { hexOf } from '../../base/digits';
import { md5 } from '../../base/md5';
import type { FirmwareVersionInfo } from '../../cloud/firmwareRecords';
import { isSecureAddress } from '../../cloud/isSecureAddress';
import type { TransferProgress } from '../../device/link/pieces';
import type { Files } from '../../platform/Files';
import type { Http } from '../../platform/Http';
import { FirmwareProblem, orProblem } from './FirmwareProblem';

const FOLDER = 'fw';
const CONNECT_TIMEOUT_MS = 15_000;
const RECEIVE_TIMEOUT_MS = 180_000;
/** Bytes of one request: in pieces, so that people see the image coming in. */
const PIECE_LENGTH = 64 * 1024;
const WHOLE = 200;
const PART = 206;

export interface ImageSources {
  http: Http;
  files: Files;
}

/**
 * Gives the image in the form that the light wants. On the phone, it is kept as the cloud gave it out: so its size
 * and digest can be checked each time.
 */
export async function fetchImage(
  { http, files }: ImageSources,
  offer: FirmwareVersionInfo,
  model: number,
  onProgress: TransferProgress,
): Promise<Uint8Array> {
  // Lights of different models read differently what is stored for them.
  if (model <= 0) throw new FirmwareProblem('unknownModel');
  const digest = offer.md5.toLowerCase();
  if (!/^[0-9a-f]{32}$/.test(digest) || offer.size <= 0) throw new FirmwareProblem('damaged');
  const isWhole = (raw: Uint8Array) => raw.length === offer.size && hexOf(md5(raw)) === digest;

  const folder = `${FOLDER}/${model}`;
  const path = `${folder}/${digest}`;
  const stored = await files.read(path).catch(() => undefined);
  if (stored && isWhole(stored)) return decoded(stored, offer, model);

  const raw = await orProblem('notDownloaded', download(http, offer, onProgress));
  if (!isWhole(raw)) throw new FirmwareProblem('damaged');
  // Older versions are of no more use, and this one may be needed again in the middle of the update.
  await orProblem(
    'noRoom',
    files.remove(folder).then(() => files.write(path, raw)),
  );
  return decoded(raw, offer, model);
}

async function download(
  http: Http,
  { url, size }: FirmwareVersionInfo,
  onProgress: TransferProgress,
): Promise<Uint8Array> {
  if (!isSecureAddress(url)) throw new Error(`${url} is no secure address`);
  const image = new Uint8Array(size);
  let received = 0;
  while (received < size) {
    const last = Math.min(received + PIECE_LENGTH, size) - 1;
    const { status, body } = await http.request({
      method: 'GET',
      url,
      headers: { Range: `bytes=${received}-${last}` },
      connectTimeoutMs: CONNECT_TIMEOUT_MS,
      receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
      maxBytes: size,
    });
    // Not every server gives out parts.
    if (status === WHOLE) return body;
    if (status !== PART || body.length === 0 || received + body.length > size) {
      throw new Error(`HTTP status ${status} with ${body.length} bytes`);
    }
    image.set(body, received);
    received += body.length;
    onProgress(received, size);
  }
  return image;
}

function decoded(
  raw: Uint8Array,
  { encryptedKey }: FirmwareVersionInfo,
  model: number,
): Uint8Array {
  const key = encryptedKey === 0 ? 0 : (encryptedKey ^ model) & 0xff;
  return raw.map((byte) => byte ^ key);
}
