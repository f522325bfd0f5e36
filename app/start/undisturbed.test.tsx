// @vitest-environment happy-dom
import { act, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { homeWith } from '../../tests/homeWith';
import { quilletNode, tarnelStrip, voskerMatrix } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { DeviceControllersService } from '../device/session/DeviceControllers';
import { isUndisturbed } from '../light/connect/undisturbed';
import type { Light } from '../light/Light';
import { lightOf } from '../light/lightOf';
import { timer } from '../light/pages';
import { openLibrary } from '../modules/quillet/library/NodeLibrary';
import { scenePlaylist } from '../modules/quillet/pages';
import { lightType, musicLayout } from '../modules/tarnel/pages';
import { panelLayout } from '../modules/vosker/pages';
import type { Navigator } from '../shell/Navigator';
import { PageContext } from '../shell/pages/usePage';
import { services } from '../shell/services';

// Tells React that `act` is used on purpose here; otherwise it logs warnings.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/** Its code has to come. */
const WAIT = { timeout: 30_000 };

const playlist = { id: 1, name: 'Evening', orderKey: 1, sceneIds: [1, 2] };
const save = async () => true;

// Each row has a name for the title, a virtual controller and the way to its page. The controllers
// are made when the table is read, and each row calls its own factory, so no two rows share one.
test.each<[string, VirtualController, (pages: Navigator, light: Light) => unknown]>([
  ['a playlist', quilletNode(), (to, light) => to.open(scenePlaylist, { light, playlist, save })],
  ['a panel', voskerMatrix(), (to, light) => to.open(panelLayout, { light })],
  ['a timer', tarnelStrip(), (to, light) => to.open(timer, { light })],
  ['what hangs on a light', tarnelStrip(), (to, light) => to.open(lightType, { light })],
  ['where music shows', tarnelStrip(), (to, light) => to.open(musicLayout, { light })],
])('who sets up %s is asked about a lost light only afterwards', async (_, made, open) => {
  const { pages, parts, lifetime } = await homeWith(made);
  // `expect.fail` throws, so from here on the device is known to be defined.
  const device = parts.manager.find(made.code) ?? expect.fail();
  const controller = services.get(DeviceControllersService).of(device);
  const light = lightOf({ kind: 'single', controller });
  openLibrary(light, lifetime);
  // Not awaited, since the page is expected on top of the stack at once and only its content comes
  // later.
  void open(pages, light);
  const page = pages.top ?? expect.fail();
  // Content is undefined until the page's code has loaded; this asks again until it is there, for
  // 30 seconds at most.
  const Content = await vi.waitUntil(() => page.content as ComponentType<object>, WAIT);
  const root = createRoot(document.createElement('div'));
  // `act` returns only after effects have run, so what the page does on mounting has taken hold
  // before the check.
  await act(async () =>
    root.render(
      <PageContext value={page}>
        <Content {...page.properties} />
      </PageContext>,
    ),
  );
  // True while the page is mounted. The check after unmounting shows that the page itself was the
  // cause, and that it leaves nothing behind for the next row.
  expect(isUndisturbed()).toBe(true);
  await act(async () => root.unmount());
  expect(isUndisturbed()).toBe(false);
  lifetime.end();
});
