import type { ShownBy } from '../PhoneInfo';
import { readUserAgent } from '../userAgent';

/** What some browsers tell when they are asked, over a secure connection only. */
interface TellingBrowser extends Pick<Navigator, 'userAgent' | 'maxTouchPoints'> {
  userAgentData?: {
    getHighEntropyValues(
      names: readonly string[],
    ): Promise<{ model?: string; platformVersion?: string }>;
  };
}

/** The phone in the user's hand, which the app's host may never have seen. */
export async function describePhone(
  browser: TellingBrowser,
  view: Pick<Window, 'innerWidth' | 'innerHeight' | 'devicePixelRatio'>,
): Promise<ShownBy> {
  const { innerWidth, innerHeight, devicePixelRatio } = view;
  const screen = [innerWidth * devicePixelRatio, innerHeight * devicePixelRatio] as const;
  const phone = { ...readUserAgent(browser.userAgent), screen };
  // A Mac can't be touched.
  if (phone.model === 'Mac' && browser.maxTouchPoints > 1) {
    return { systemName: 'iOS', systemVersion: '', model: 'iPad', screen };
  }
  if (phone.systemName !== 'Android') return phone;
  const told = await browser.userAgentData
    ?.getHighEntropyValues(['model', 'platformVersion'])
    .catch(() => undefined);
  return {
    ...phone,
    ...(told?.platformVersion && { systemVersion: told.platformVersion }),
    ...(told?.model && { model: told.model }),
  };
}
