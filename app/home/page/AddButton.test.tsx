// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { GroupIcon, LightIcon } from '../../common/icon/icons';
import type { WayToAdd } from '../../shell/HomeEntries';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { AddButton } from './AddButton';

// React logs a warning on act calls unless this flag says that the environment is meant for tests.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
services.register(PlatformService, () => testPlatform());

/**
 * AddButton hands the whole way to onAdd and leaves its open alone, so this one has nothing to do.
 */
const open = async () => undefined;
const light: WayToAdd = { label: 'addDevice', icon: LightIcon, tab: 'lights', open };
const group: WayToAdd = { label: 'groupDevices', icon: GroupIcon, tab: 'groups', open };

test('one thing to add is a tap away; of several, the user chooses', async () => {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const onAdd = vi.fn();
  // Both calls render into the same root, so the second turns the plain button into one with a
  // menu, as an update would in the app.
  const show = (ways: readonly WayToAdd[]) =>
    act(async () => root.render(<AddButton ways={ways} onAdd={onAdd} />));
  const press = () =>
    act(async () => {
      // The module of the menu is awaited within act, so that the menu's code is there before its
      // entries are looked for.
      place.querySelector('button')?.click();
      await import('../../common/menu/AnchoredMenu');
    });

  await show([light]);
  await press();
  expect(onAdd).toHaveBeenLastCalledWith(light);

  await show([light, group]);
  await press();
  // The menu is looked for in the whole document, because it need not stand inside the element
  // that holds the button.
  const entries = [...document.querySelectorAll<HTMLElement>('[role=menuitem]')];
  expect(entries.map(({ textContent }) => textContent)).toEqual(['Add Device', 'Group devices']);
  act(() => entries[1]?.click());
  expect(onAdd).toHaveBeenLastCalledWith(group);
  act(() => root.unmount());
});
