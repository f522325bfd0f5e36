// @vitest-environment happy-dom
import { observer } from 'mobx-react-lite';
import { act, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { carSet } from '../../../virtual/controllers/models';
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import { type HomeAccount, HomeAccountService } from '../../cloud/HomeAccount';
import { PressableArea } from '../../common/button/PressableArea';
import { LightIcon } from '../../common/icon/icons';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { carLightZones } from '../../device/families/carZones';
import { DeviceGroup, uuidOfSet } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { NavigatorService } from '../../shell/Navigator';
import { PageStack } from '../../shell/pages/PageStack';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage, page } from '../../shell/pages/page';
import { route } from '../../shell/pages/route';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type GroupRepository, GroupRepositoryService } from '../../store/GroupRepository';
import { type TutorialRepository, TutorialRepositoryService } from '../../store/TutorialRepository';
import type { Light } from '../Light';
import { lightOf } from '../lightOf';
import { LightPage } from './LightPage';
import type { LightTab, LightTabProps } from './LightTab';

// React expects this flag wherever act is used, and warns about updates without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
/**
 * Scans do nothing here; the test gets its light from the session fixture instead.
 */
const startScan = () => ({ stop: () => undefined });
services.register(PlatformService, () => testPlatform());
services.register(AccountStoreService, () => ({}) as AccountStore);
const account = { wasRemovedElsewhere: () => false };
services.register(HomeAccountService, () => account as unknown as HomeAccount);
services.register(DeviceScannerService, () => ({ startScan }) as unknown as DeviceScanner);
services.register(
  GroupRepositoryService,
  () => ({ find: () => undefined }) as unknown as GroupRepository,
);

/**
 * Counts every tutorial as already shown.
 */
const hints = { isTutorialShown: async () => true };
services.register(TutorialRepositoryService, () => hints as unknown as TutorialRepository);

/** A tab of the page with one thing to set. */
const tabWith = (key: string, label: LightTab['label'], brightness: number): LightTab => ({
  key,
  label,
  icon: LightIcon,
  // Takes the light from the tab's props at the time of rendering, so a press reaches the part
  // that is chosen then and not the one from the start.
  content: ({ tabs: { light } }: LightTabProps) => (
    <PressableArea
      onPress={() => void light.change((device) => device.setLightsBrightness(brightness))}
    >
      {`Set ${key}`}
    </PressableArea>
  ),
});
/**
 * The two tabs set different brightnesses, so a level of 0.2 or 0.6 tells which of them was
 * pressed.
 */
const effects = tabWith('effects', 'dynamic', 0.2);
const color = tabWith('solid', 'color', 0.6);

/** The whole car has colors alone. */
const lamps = [
  { name: 'Car', place: undefined, tabs: [color] },
  { name: 'Doors', place: carLightZones.door, tabs: [effects, color] },
  { name: 'Chassis', place: carLightZones.chassis, tabs: [effects, color] },
] as const;

/**
 * Keeps the chosen lamp in its own state and hands LightPage a new part and new tabs while the
 * light stays the same object. 'Car' has no place, so its part is undefined and the page deals
 * with the whole light.
 */
const CarPage = observer(({ light }: { light: Light }) => {
  // Starts with 'Doors', which has both tabs.
  const [{ place, tabs }, show] = useState<(typeof lamps)[number]>(lamps[1]);
  return (
    <LightPage
      light={light}
      part={place && light.part(place)}
      partChoice={lamps.map((lamp) => (
        <PressableArea key={lamp.name} onPress={() => show(lamp)}>
          {lamp.name}
        </PressableArea>
      ))}
      tabs={tabs}
      picture="A car"
      actions="None"
    />
  );
});

test('a page that goes from lamp to lamp holds one light, and stays on its tab', async () => {
  // One car with two places, doors and chassis, whose levels can be told apart later.
  const car = carSet({ places: ['doorLF', 'chassis'] });
  const leader = await home().find(car, { over: ['bluetooth'] });
  const uuid = uuidOfSet(leader.device.code, 1);
  const { model } = leader.device;
  // The set has the leader as its one member, so the leader's link is the one that the page holds.
  const set = new DeviceGroup({ kind: 'set', uuid, name: 'Van', model, members: [leader] });
  const light = lightOf({ kind: 'group', group: set });
  await leader.connect();
  // Spied on after the test's own connect, so that what is counted comes from the page.
  const links = [vi.spyOn(leader, 'connect'), vi.spyOn(leader, 'disconnect')];

  const carPage = page<{ light: Light }>('/car');
  const stack = new PageStackModel([
    route(homePage, { load: async () => () => <h1>Home</h1> }),
    route(carPage, { load: async () => CarPage }),
  ]);
  services.register(NavigatorService, () => stack);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  // Home lies under the car's page, which gives stack.back() somewhere to go at the end.
  await act(async () => {
    void stack.open(homePage);
    void stack.open(carPage, { light });
    root.render(<PageStack model={stack} problemPage={({ problem }) => <h1>{problem}</h1>} />);
  });
  const press = (text: string) =>
    act(async () => {
      const buttons = [...document.querySelectorAll('button')];
      // Pages that stay in the document beneath the top one may have buttons with the same text;
      // whatever lies in an inert part is passed over. A missing button fails the test by name
      // instead of with a null error.
      const button = buttons.find((it) => it.textContent === text && !it.closest('[inert]'));
      (button ?? expect.fail(`no ${text}`)).click();
    });
  const tab = () => document.querySelector('[aria-current=page]')?.textContent;
  // Reads port 1 of each member of the virtual car, so it shows what has arrived there and not
  // what the page believes. The doors come first, then the chassis.
  const levels = () =>
    [...car.members.values()].map(({ config }) => config.ports.get(1)?.lfx.brightness);
  // The doors' level before any press, to prove later that setting the chassis leaves them alone.
  const [before] = levels();

  expect(tab()).toBe('Dynamic');
  // 'Color' is chosen at the doors and has to survive the change to the chassis, which has that
  // tab as well.
  await press('Color');
  await press('Chassis');
  expect(tab()).toBe('Color');
  await press('Set solid');
  // Writing takes a while, hence the poll. The doors keep their level, and the chassis lands
  // within 0.005 of 0.6.
  await expect.poll(levels).toEqual([before, expect.closeTo(0.6, 2)]);

  // 'Dynamic' is chosen, but the whole car lacks that tab and falls back to 'Color'. Back at the
  // doors, 'Dynamic' returns, so the fallback must not overwrite the choice.
  await press('Dynamic');
  await press('Car');
  expect(tab()).toBe('Color');
  await press('Doors');
  expect(tab()).toBe('Dynamic');
  await press('Set effects');
  // Now the doors have 0.2 from the effects tab, and the chassis keeps its 0.6 from before.
  await expect.poll(levels).toEqual([expect.closeTo(0.2, 2), expect.closeTo(0.6, 2)]);
  // Checked before going back, because leaving the page does end the connection. Going through the
  // lamps must neither connect nor disconnect.
  expect(links.map(({ mock }) => mock.calls.length)).toEqual([0, 0]);

  await act(async () => stack.back());
  // The link ends some time after the page has closed, so it is polled for.
  await expect.poll(() => leader.device.link).toBe('disconnected');
  act(() => root.unmount());
});
