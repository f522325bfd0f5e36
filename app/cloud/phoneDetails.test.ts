/*
 * Feeds user agents through `describePhone` and then `phoneDetails`, and compares the model,
 * system level and release that the cloud would be told. The network comes from the test platform,
 * while the browser's description is laid over that platform's phone.
 */
import { expect, test } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { describePhone } from '../platform/browser/describePhone';
import { phoneDetails } from './phoneDetails';

const view = { innerWidth: 375, innerHeight: 667, devicePixelRatio: 2 };
const told = async () => ({ model: 'Pixel 8', platformVersion: '14.0.0' });

test.each([
  ['Linux; Android 12; SM-S908B Build/SP1A', {}, ['SM-S908B', '31', '12']],
  ['Linux; Android 10; K', {}, ['unknown', '0', '']],
  ['Android 13; Mobile; rv:128.0', {}, ['unknown', '33', '13']],
  [
    'Linux; Android 10; K',
    { userAgentData: { getHighEntropyValues: told } },
    ['Pixel 8', '34', '14.0.0'],
  ],
  ['iPhone; CPU iPhone OS 17_5_1 like Mac OS X', {}, ['iPhone', '0', 'iOS 17.5.1']],
  ['Macintosh; Intel Mac OS X 10_15_7', { maxTouchPoints: 5 }, ['iPad', '0', 'iOS']],
  ['X11; Linux x86_64', {}, ['unknown', '0', 'Linux']],
])(
  'of "%s", the cloud hears what is known, and nothing of the computer',
  async (agent, more, known) => {
    const browser = { userAgent: `Mozilla/5.0 (${agent}) Safari`, maxTouchPoints: 0, ...more };
    const { network, phone } = testPlatform();
    const shownBy = await describePhone(browser, view);
    const details = await phoneDetails({ network, phone: { ...phone, ...shownBy } });
    // The level follows from the release: Android 12 gives 12 + 19 = 31 and 14 gives 14 + 20 = 34,
    // while an empty release gives 0.
    expect([details.mobileModel, details.systemVer, details.systemVerName]).toEqual(known);
    // The screen is in physical pixels with one decimal: 375 × 2 and 667 × 2.
    expect(details).toMatchObject({ screen: '750.0*1334.0', ssid: 'Home', lanIp: '10.0.0.2' });
    expect(details.localTime).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d (UTC|GMT[+-]\d+(:\d\d)?)$/);
  },
);
