import { logDebug } from '../../base/log';

/** Where voice assistants send people back to. */
export const RETURN_PATH = '/rovel/app-link/alexa';
const paths = [RETURN_PATH, '/alexa-link'];

/**
 * What a voice assistant has sent along, when the app was opened by its link. It is taken out of the
 * address bar, or a reload would send it again.
 */
export function takeReturnLink(): URLSearchParams | undefined {
  if (typeof location === 'undefined') return undefined;
  const { pathname, search } = location;
  if (!paths.some((path) => pathname.startsWith(path))) return undefined;
  logDebug('VoiceLink', `uri link: ${pathname}`);
  history.replaceState(history.state, '', '/');
  return new URLSearchParams(search);
}
