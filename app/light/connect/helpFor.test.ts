/*
 * Checks which explanation `helpFor` picks for a light that can't be had, and when `offerHelp`
 * goes on without the user. The lights are virtual and nobody ever presses a button in the mocked
 * dialog, so a question ends only because something about the light, the radio or the account has
 * changed.
 */
import { observable, runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { meshRemoteControl, tarnelStrip } from '../../../virtual/controllers/models';
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import {
  CloudRefusalException,
  DeviceConnectionException,
  DeviceVerifyException,
  TavikException,
} from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { discoveryOn } from '../../device/discovery/discoveryFixture';
import { home } from '../../device/session/sessionFixture';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { helpFor } from './helpFor';
import { offerHelp } from './offerHelp';

// Stands in for the dialog: a promise that carries its own `close`. Closing it without an argument
// resolves to undefined, which is how a question ends without an answer.
vi.mock('../../common/dialog/showConfirmDialog', () => ({
  showConfirmDialog() {
    let close: (goesOn?: boolean) => void = () => undefined;
    const answer = new Promise<boolean | undefined>((resolve) => {
      close = resolve;
    });
    return Object.assign(answer, { close });
  },
}));

/**
 * Observable, so that code which waits for the user to be signed out notices when the last test
 * clears `user`.
 */
const users = observable({ user: {} as object | undefined });
services.register(AccountStoreService, () => users as AccountStore);

/**
 * Wraps the reason in a connection error, since `helpFor` looks for refusals in the `cause` of
 * what it is given.
 */
const causedBy = (cause: Error) => new DeviceConnectionException(String(cause), { cause });

/** A light that was seen over both, and what the app says when it can't be had. */
async function lostLight(light = tarnelStrip({ name: 'Shelf' })) {
  const { phone, radio, find } = home();
  const info = vi.spyOn(phone, 'info');
  const { scanner } = discoveryOn(phone, radio);
  services.register(DeviceScannerService, () => scanner);
  services.register(PlatformService, () => testPlatform());
  const controller = await find(light, { over: ['lan', 'bluetooth'] });
  const target = { kind: 'single', controller } as const;
  return { info, radio, scanner, target, help: (cause?: Error) => helpFor(cause, target) };
}

test('one cause has one title, one hint and one next step', async () => {
  const { info, radio, scanner, help } = await lostLight();
  const gone = help(new DeviceConnectionException());
  expect(gone).toMatchObject({ title: 'Shelf doesn’t answer', next: { text: 'Retry' } });
  expect(help(new DeviceVerifyException()).title).toContain('genuine');
  expect(help(causedBy(new TavikException(3, ''))).title).toBe('Shelf refuses to connect');
  expect(help(causedBy(new CloudRefusalException('Away until Monday'))).hint).toBe(
    'Away until Monday',
  );

  // The light was seen on the local network as well, so Bluetooth being off doesn't explain its
  // silence and the answer stays the same.
  radio.setPower(false);
  expect(help()).toEqual(gone);
  info.mockResolvedValue({});
  const scan = scanner.startScan('test', ['wifi']);
  // Polled, because the scan learns about the Wi-Fi only some time after it has started.
  await expect.poll(() => help().title).toContain('Wi-Fi');
  scan.stop();
});

test('a remote control that sleeps is woken by its buttons', async () => {
  const { help } = await lostLight(meshRemoteControl());
  expect(help().hint).toContain('Press any button');
});

test('who can’t have a light reads which phone has it, and gets it as soon as that lets go', async () => {
  const { target, help } = await lostLight();
  const { device } = target.controller;
  device.heldBy = { phone: 'iPhone' };
  expect(help().title, 'Over Wi-Fi, a light speaks with many').toBe('Shelf doesn’t answer');
  // With the local network gone, the phone that holds the light becomes the explanation.
  device.reachable.delete('lan');
  expect(help()).toMatchObject({
    title: 'Shelf is in use',
    hint: expect.stringContaining('iPhone'),
  });
  // Being reachable through the cloud doesn't change that: only 'lan' rules out that the other
  // phone is in the way.
  device.reachable.add('remote');
  const offline = causedBy(new CloudRefusalException('The light is offline'));
  expect(help(offline).title, 'The cloud was asked, too').toBe('Shelf is in use');
  // The question has to be open before the light is let go, as it is this change that answers it
  // with true.
  const goesOn = offerHelp(offline, target);
  device.heldBy = undefined;
  expect(await goesOn).toBe(true);
  device.heldBy = 'firmware';
  expect(help().title).toBe('Shelf is updating firmware');
});

test('a light outside the network needs Bluetooth, and is tried again once that is on', async () => {
  const { radio, target, help } = await lostLight();
  // Without a local address only the radio is left, so its being off now explains the failure,
  // unlike in the first test.
  target.controller.device.addresses.delete('lan');
  radio.setPower(false);
  expect(help().title).toBe('Bluetooth is off');
  const goesOn = offerHelp(undefined, target);
  radio.setPower(true);
  expect(await goesOn).toBe(true);
  expect(help().title).toBe('Shelf doesn’t answer');
});

test('a light that has got power again is tried without being asked for', async () => {
  const { target } = await lostLight();
  const { device } = target.controller;
  const { reachable, addresses, model } = device;
  device.model = { ...model, connection: ['lan', 'remote'] };
  addresses.set('remote', device.code);
  // Starts once with no way to the light and once with only the cloud. In both cases the local
  // network coming back must answer the question, so having had some other way before makes no
  // difference.
  for (const left of [[], ['remote']] as const) {
    reachable.clear();
    for (const kind of left) reachable.add(kind);
    const goesOn = offerHelp(undefined, target);
    reachable.add('lan');
    expect(await goesOn).toBe(true);
  }
});

test('nothing about a light covers the page on which people sign in again', async () => {
  const { target } = await lostLight();
  const question = offerHelp(undefined, target);
  runInAction(() => {
    users.user = undefined;
  });
  // Undefined rather than true, so `connectLight` doesn't try again behind the sign-in page.
  expect(await question).toBeUndefined();
});
