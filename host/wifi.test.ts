/*
 * Checks how the output of system tools becomes the name of the Wi-Fi and the address of its
 * router. No program is started: each case passes a function that looks the tool up in a record,
 * so cases for all platforms run on any machine. A tool that the record lacks gives undefined,
 * just as a failed one does.
 */
import { expect, test } from 'vitest';
import { wifiGateway, wifiName } from './wifi';

test.each<[NodeJS.Platform, Record<string, string>, string | undefined]>([
  ['linux', { iwgetid: 'Café  Süd \n' }, 'Café  Süd '],
  ['linux', { nmcli: 'no:Neighbors\nyes:At home: 2.4 GHz\n' }, 'At home: 2.4 GHz'],
  ['darwin', { networksetup: 'Current Wi-Fi Network: "Home"\n' }, 'Home'],
  ['darwin', { networksetup: 'You are not associated.\n', ipconfig: '  SSID : Home\n' }, 'Home'],
  ['darwin', { ipconfig: '  BSSID : <redacted>\n  SSID : <redacted>\n' }, undefined],
  ['win32', { cmd: '    SSID          : Köln\r\n    BSSID         : a0:b0\r\n' }, 'Köln'],
  ['linux', {}, undefined],
  ['freebsd', {}, undefined],
])('on %s, %o names the network %s', async (platform, answers, name) => {
  expect(await wifiName(platform, async (tool) => answers[tool])).toBe(name);
});

// Of two default routes, the one through wlan0 is taken although eth0 stands first, as the pattern
// wants a device beginning with "wl".
test.each<[NodeJS.Platform, Record<string, string>, string | undefined]>([
  [
    'linux',
    {
      ip: 'default via 10.0.0.1 dev eth0 metric 100\ndefault via 192.168.4.1 dev wlan0 metric 600\n',
    },
    '192.168.4.1',
  ],
  ['linux', { ip: 'default via 10.0.0.1 dev eth0\n' }, undefined],
  ['darwin', { ipconfig: '192.168.4.1\n' }, '192.168.4.1'],
  ['win32', { powershell: '192.168.4.1\r\n' }, '192.168.4.1'],
  ['win32', {}, undefined],
])('on %s, %o names the router %s', async (platform, answers, address) => {
  expect(await wifiGateway(platform, async (tool) => answers[tool])).toBe(address);
});
