// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import type { MusicExtraProps } from '../../../light/music/MusicView';
import { NavigatorService } from '../../../shell/Navigator';
import { PageStackModel } from '../../../shell/pages/PageStackModel';
import { services } from '../../../shell/services';
import { EditModeButton } from './EditModeButton';

// React expects this flag wherever act is used, and warns without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
// The button looks up the navigator before it calls openBeside, so one has to be registered even
// though the mock never opens a page.
services.register(NavigatorService, () => new PageStackModel([]));

test('the editor opens at once: while the light has yet to stop looping, people would tap again', async () => {
  const controller = await home().find(tarnelStrip());
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  // A promise that never settles stands for a light that doesn't answer. If the button waited for
  // it, openBeside would not be called and the test would fail.
  const change = vi.spyOn(light, 'change').mockReturnValue(new Promise(() => undefined));
  const openBeside = vi.fn();
  // Just the fields that the button reads, hence the cast below. The phone is inactive, so no
  // question about the layout is scheduled.
  const props = {
    effects: { isLooping: true, place: 1, list: { hasEditor: true } },
    music: { light, phone: { isActive: false, openBeside } },
  };
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  await act(async () => root.render(<EditModeButton {...(props as unknown as MusicExtraProps)} />));
  await act(async () => place.querySelector('button')?.click());
  expect(change).toHaveBeenCalledOnce();
  expect(openBeside).toHaveBeenCalledOnce();
  act(() => root.unmount());
});
