/*
 * Runs openManual on a table of addresses and compares the path and argument it opens, if it opens
 * a page at all.
 */
import { expect, test, vi } from 'vitest';
import type { Navigator } from '../../shell/Navigator';
import { openManual } from './openManual';

test.each([
  ['https://manuals.example/18', ['/webView', 'https://manuals.example/18']],
  ['route:///device/manual?device_model=18', ['/device/manual', 18]],
  ['route:///device/manual?device_model=a', ['/device/manual', 0]],
  ['route:///device/manual', ['/device/manual', 0]],
  ['route://app/device/manual?device_model=18', ['/device/manual', 18]],
  ['route:///home/settings/account', undefined],
  ['javascript:alert(1)', undefined],
  ['', undefined],
])('the manual at "%s" opens %j', (pageUrl, expected) => {
  const open = vi.fn();
  openManual({ title: 'Strip', image: '', pageUrl }, { open } as unknown as Navigator);
  // The address fills in for a missing model, so one column can hold either. Without a call, page
  // is undefined, and so is the result.
  const [page, { webUrl, model = webUrl } = {}] = open.mock.calls[0] ?? [];
  expect(page && [page.path, model]).toEqual(expected);
});
