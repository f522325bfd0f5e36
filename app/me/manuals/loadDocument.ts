import { logWarn } from '../../base/log';
import { fileNameOf } from '../../cloud/fileNameOf';
import { isSecureAddress } from '../../cloud/isSecureAddress';
import type { Platform } from '../../platform/Platform';

const SCHEME = 'markdown://';
const FOLDER = 'manuals';
const LARGEST_DOCUMENT = 1024 * 1024;
const WEB_PAGE = /^\s*<(!doctype|html)/i;

/** Fetches a document and keeps it, so that it can be read without a network the next time. */
export async function loadDocument(
  url: string,
  { http, files }: Pick<Platform, 'http' | 'files'>,
): Promise<string> {
  if (!url.startsWith(SCHEME)) return '';
  const address = url.slice(SCHEME.length);
  if (!isSecureAddress(address)) throw new Error('The document has no secure address');
  const file = `${FOLDER}/${fileNameOf(address)}`;
  try {
    const { status, body } = await http.request({
      method: 'GET',
      url: address,
      maxBytes: LARGEST_DOCUMENT,
    });
    if (status !== 200) throw new Error(`HTTP status ${status}`);
    const text = new TextDecoder().decode(body);
    // Some servers send their home page for what they haven't got.
    if (WEB_PAGE.test(text)) throw new Error('A web page came in its place');
    files.write(file, body).catch((error: unknown) => logWarn('loadDocument', error));
    return text;
  } catch (error) {
    const kept = await files.read(file);
    if (!kept) throw error;
    return new TextDecoder().decode(kept);
  }
}
