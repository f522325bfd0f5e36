import { ByteReader } from '../../base/ByteReader';
import { hexOf } from '../../base/digits';
import { type Layout, sequence, shortText } from '../../base/layout';
import { logDebug } from '../../base/log';

/** What a controller has to know to join a Wi-Fi network. */
export interface NetworkToJoin {
  ssid: string | undefined;
  /** None for an open network. */
  password: string | undefined;
  /** The account that may reach it from elsewhere. */
  uid: string | undefined;
}

export const networkToJoinLayout: Layout<NetworkToJoin> = sequence({
  ssid: shortText,
  password: shortText,
  uid: shortText,
});

/** What a controller says of itself when it has got a network; some say nothing. */
export interface JoinedController {
  /** Twelve upper-case hexadecimal digits. */
  mac?: string;
  name?: string;
}

/** A result and two bytes that mean nothing to the app. */
const RESULT_LENGTH = 3;
const MAC_LENGTH = 6;

export function readJoinedController(reply: Uint8Array): JoinedController {
  const bytes = [...reply].map((byte) => byte.toString(16));
  logDebug('JoinedNetwork', `netConfig result: [${bytes.join(', ')}]`);
  if (reply.length <= RESULT_LENGTH + MAC_LENGTH) return {};
  const reader = new ByteReader(reply);
  reader.skip(RESULT_LENGTH);
  const mac = hexOf(reader.bytes(MAC_LENGTH)).toUpperCase();
  const name = readName(reader.bytes(reader.left));
  return { mac, ...(name && { name }) };
}

/** The light has its network even if its name is broken. */
function readName([length = 0, ...bytes]: Uint8Array): string | undefined {
  if (bytes.length < length) return undefined;
  try {
    const text = new TextDecoder('utf-8', { fatal: true }).decode(
      Uint8Array.from(bytes.slice(0, length)),
    );
    return text.replace(/\0+$/, '');
  } catch {
    return undefined;
  }
}
