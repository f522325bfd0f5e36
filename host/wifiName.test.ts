/*
 * Checks how wifiName reads a network's name from the output of system tools, which a record of
 * prepared answers replaces.
 */
import { expect, test } from 'vitest';
import { wifiName } from './wifiName';

// Spaces at the end of a name stay, while quotes around it and a Windows line's \r go. A redacted
// name counts as no answer.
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
