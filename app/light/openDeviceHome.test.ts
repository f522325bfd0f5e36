import { expect, test } from 'vitest';
import { tarnelStrip } from '../../virtual/controllers/models';
import { home } from '../device/session/sessionFixture';
import { NavigatorService } from '../shell/Navigator';
import { HOME_PATH, PageStackModel } from '../shell/pages/PageStackModel';
import { services } from '../shell/services';
import { FIRMWARE_PATH } from './firmware/FirmwarePageProps';
import { lightOf } from './lightOf';
import { openDeviceHome } from './openDeviceHome';

const page = { load: async () => () => null };

test('the page of a light has the home page below it and nothing else', async () => {
  const stack = new PageStackModel({ [HOME_PATH]: page, '/add': page, '/tarnel': page });
  services.register(NavigatorService, () => stack);
  const controller = await home().find(tarnelStrip());
  const paths = () => stack.pages.map(({ path }) => path);

  stack.push(HOME_PATH);
  stack.push('/add');
  openDeviceHome({ kind: 'single', controller }, { isNew: true });
  expect(paths()).toEqual([HOME_PATH, '/tarnel']);
  expect(stack.top?.args).toEqual({ light: lightOf({ kind: 'single', controller }), isNew: true });

  controller.device.status = {
    bootMode: true,
    bootStage: 0,
    role: undefined,
    groupIndex: 0,
    powerKnown: false,
    powerOn: false,
    level: 0,
  };
  openDeviceHome({ kind: 'single', controller });
  expect(paths()).toEqual([HOME_PATH, FIRMWARE_PATH]);
});
