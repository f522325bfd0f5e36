import { NotConnectedException } from '../command/DeviceExceptions';

type LinkCode = typeof import('./linkCode');
let linkCode: Promise<LinkCode> | undefined;
let loaded: LinkCode | undefined;

/** Comes only when it is needed: the first page shows lights before any is connected. */
export function loadLinkCode(): Promise<LinkCode> {
  linkCode ??= import('./linkCode').then((code) => {
    loaded = code;
    return code;
  });
  return linkCode;
}

/** For whoever speaks with a device that has been connected. */
export function loadedLinkCode(): LinkCode {
  if (!loaded) throw new NotConnectedException();
  return loaded;
}

/** Then commands leave without waiting, and keep up with the finger. */
export const isLinkCodeLoaded = () => loaded !== undefined;
