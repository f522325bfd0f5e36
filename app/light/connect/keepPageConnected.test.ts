/*
 * Runs keepPageConnected against virtual controllers and checks when the user is asked, told or
 * taken away after a light stops answering. openPage connects a controller and hands back the
 * handles with which a test silences the light, cuts the app off or closes the page; answerWith
 * sets what the mocked dialog replies. The clock is fake and moved by hand, so the milliseconds in
 * a test are part of what it checks. The dialog mock is shared by the tests, which is why many
 * clear it before they count. Each test closes its page at the end, which stops the watching.
 */
import { observable, runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { carSet, meshRemoteControl, tarnelStrip } from '../../../virtual/controllers/models';
import { pause } from '../../base/waiting';
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showErrorToast } from '../../common/notice/toasts';
import type { AdvertisedStatus } from '../../device/records/AdvertisedStatus';
import { home, soon } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { type Navigator, NavigatorService } from '../../shell/Navigator';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { changePassword } from './changePassword';
import { keepPageConnected } from './keepPageConnected';
import { RestartProof } from './RestartProof';
import { workUndisturbed } from './undisturbed';

// Vitest hoists these calls above the imports, so the code under test and the assertions share the
// same mocked functions.
vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
// The title is the same on every call, so the reaction in offerHelp that follows it never fires.
// There is no act either: a yes goes straight on to the next try.
vi.mock('./helpFor', () => ({ helpFor: () => ({ title: '', hint: '', next: { text: '' } }) }));
vi.mock('../../common/dialog/showConfirmDialog', () => ({ showConfirmDialog: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
  services.register(PlatformService, () => testPlatform());
  // Without a user from the start, the value that onSignedOut follows never changes, and no
  // question is closed by a sign-out.
  services.register(AccountStoreService, () => ({}) as AccountStore);
});
afterEach(() => {
  vi.useRealTimers();
});

/** The user's answers, in turn; a question without one stays open until it is closed. */
function answerWith(...answers: boolean[]) {
  // Only records the call. The promise of an open question stays pending after it, so ask goes no
  // further and leave isn't reached that way.
  const closed = vi.fn();
  vi.mocked(showConfirmDialog).mockImplementation(() => {
    // Taken when a dialog opens, not when it is answered, so the first question gets the first
    // answer. An empty list gives undefined, and with it a promise that never settles.
    const answer = answers.shift();
    const asked = answer === undefined ? new Promise<undefined>(() => undefined) : pause(10);
    // offerHelp needs both halves: it chains on the promise and passes close on.
    return Object.assign(
      asked.then(() => answer),
      { close: closed },
    );
  });
  return closed;
}

async function openPage(strip = tarnelStrip({ name: 'Shelf' })) {
  const house = home();
  const onMissed = vi.fn();
  const controller = await house.find(strip, { events: { onMissed } });
  await soon(controller.connect());
  const leave = vi.fn();
  // A box and not a plain variable: the reaction in keepPageConnected reads it through isCutOff
  // and has to run again when it changes.
  const cutOff = observable.box(false);
  const target = { kind: 'single', controller } as const;
  const close = keepPageConnected(target, {
    // A search that uses up its whole limit and finds nothing.
    locate: (_, limit) => pause(limit).then(() => undefined),
    leave,
    isCutOff: () => cutOff.get(),
  });
  return { strip, controller, target, leave, close, onMissed, cutOff };
}

it('asks once nobody answers, again after another try, and leaves when the user gives up', async () => {
  const { strip, leave, close } = await openPage();
  // The first answer leads to keeper.retry, the second to leave.
  answerWith(true, false);
  strip.silent = true;
  await vi.advanceTimersByTimeAsync(70_000);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  // The question comes between 70 and 75 seconds after the light fell silent.
  await vi.advanceTimersByTimeAsync(5000);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  expect(leave).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(20_000);
  // The reaction fires only when its value changes, so a second question also shows that the new
  // try ended the lost state for a while.
  expect(showConfirmDialog).toHaveBeenCalledTimes(2);
  expect(leave).toHaveBeenCalledTimes(1);
  close();
});

it('a light that comes back answers the question itself', async () => {
  const { strip, controller, target, close } = await openPage();
  const closed = answerWith();
  strip.silent = true;
  // Well past the 75 seconds within which the question comes, so it is open now and stays so.
  await vi.advanceTimersByTimeAsync(90_000);
  expect(await soon(lightOf(target).change((device) => device.turnOnOff(false)))).toBe(false);
  expect(showErrorToast).toHaveBeenCalledTimes(1);
  // The change that failed isn't kept: the config still has the light on.
  expect(controller.device.config.ports.get(1)?.isLightOn).toBe(true);

  strip.silent = false;
  await vi.advanceTimersByTimeAsync(20_000);
  // offerHelp hands out the dialog's own close, so a call from its reactions and one from
  // keepPageConnected both land in this mock.
  expect(closed).toHaveBeenCalled();
  expect(await soon(lightOf(target).change((device) => device.turnOnOff(false)))).toBe(true);
  close();
});

it('who makes something above the page of a light is asked about it once they are done', async () => {
  const { strip, close } = await openPage();
  answerWith();
  // Forgets the calls of earlier tests but keeps the implementation that answerWith has just set.
  vi.mocked(showConfirmDialog).mockClear();
  const finish = workUndisturbed();
  strip.silent = true;
  // The light is lost by now, but isUndisturbed is looked at first and holds the question back.
  await vi.advanceTimersByTimeAsync(90_000);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  finish();
  // No time passes after finish: the reaction runs at once when the work ends.
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  close();
});

it('who has the page of a light open that another phone removes reads so, and leaves it', async () => {
  const { controller, close: closeFirst } = await openPage();
  // This page knows no isRemoved. Only its connected controller is needed, and two keepers would
  // both ask.
  closeFirst();
  const leave = vi.fn();
  const isRemoved = observable.box(false);
  const close = keepPageConnected(
    { kind: 'single', controller },
    {
      locate: (_, limit) => pause(limit).then(() => undefined),
      leave,
      isCutOff: () => false,
      isRemoved: () => isRemoved.get(),
    },
  );
  // Anything but undefined makes leaveRemoved take the user away.
  answerWith(true);
  vi.mocked(showConfirmDialog).mockClear();
  // As a light does that has left the mesh.
  await controller.disconnect();
  // Removal is looked at before loss, so the user reads this message although the light is
  // disconnected too.
  runInAction(() => isRemoved.set(true));
  await vi.advanceTimersByTimeAsync(30_000);
  // Once in 30 seconds: the reaction's value stays the same function, so it doesn't fire again.
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].title).toBe('Shelf was removed');
  expect(leave).toHaveBeenCalledTimes(1);
  close();
});

it('nobody is asked about a remote control that sleeps', async () => {
  const { strip: remote, controller, close } = await openPage(meshRemoteControl());
  vi.mocked(showConfirmDialog).mockClear();
  remote.silent = true;
  await vi.advanceTimersByTimeAsync(90_000);
  // Shows that the link is really gone, and that the silence of the page isn't due to a remote
  // control that still answers.
  expect(controller.device.link).not.toBe('ready');
  expect(showConfirmDialog).not.toHaveBeenCalled();
  close();
});

it('a light that waits for the rest of its firmware is not said to be silent', async () => {
  const { strip, controller, target, close } = await openPage();
  vi.mocked(showConfirmDialog).mockClear();
  strip.silent = true;
  await soon(controller.disconnect());
  // A status in boot mode is what makes the link read as unfinished at the end of this test.
  const loader = { bootMode: true, powerKnown: false } as AdvertisedStatus;
  runInAction(() => {
    controller.device.status = loader;
  });
  await vi.advanceTimersByTimeAsync(90_000);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  expect(lightOf(target).link).toBe('unfinished');
  close();
});

it('after the app was cut off, its lights have their time to come back before anybody asks', async () => {
  const { strip, controller, close, cutOff } = await openPage();
  answerWith();
  vi.mocked(showConfirmDialog).mockClear();
  strip.silent = true;
  runInAction(() => cutOff.set(true));
  await controller.disconnect();
  await vi.advanceTimersByTimeAsync(30_000);
  // The wait starts anew here. The light has been silent for 30 seconds, yet 3 seconds later
  // nobody is asked; 13 seconds later somebody is.
  runInAction(() => cutOff.set(false));
  await vi.advanceTimersByTimeAsync(3000);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  close();
});

it('nobody is asked about a car whose power they have just taken away, as they were told to', async () => {
  const { find, radio } = home();
  const car = carSet();
  const controller = await find(car, { over: ['bluetooth'] });
  await soon(controller.connect());
  const search = (_: unknown, limit: number) => pause(limit).then(() => undefined);
  const close = keepPageConnected(
    { kind: 'single', controller },
    { locate: search, leave: vi.fn(), isCutOff: () => false },
  );
  answerWith();
  vi.mocked(showConfirmDialog).mockClear();
  const lifetime = new Lifetime();
  const proof = new RestartProof(controller, vi.fn(), lifetime);
  // Not awaited yet, as it ends only after the button press below.
  const asked = proof.ask(lifetime.signal);
  // The button may be pressed only once the car has been asked for its code.
  await soon(vi.waitFor(() => expect(car.receivedOf('getVerificationCode')).toHaveLength(1)));
  car.pressButton();
  await soon(asked);
  car.silent = true;
  radio.peripheralOf(car)?.breakLink();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(showConfirmDialog).not.toHaveBeenCalled();

  // The car was lost all the while. With the end of the lifetime nothing holds the question back,
  // and it comes without further waiting.
  lifetime.end();
  await vi.advanceTimersByTimeAsync(0);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  close();
});

it('whoever touches a light that has gone soon learns that, and is asked within ten seconds', async () => {
  const { strip, controller, target, close, onMissed } = await openPage();
  answerWith();
  vi.mocked(showConfirmDialog).mockClear();
  strip.silent = true;
  await soon(lightOf(target).change((device) => device.turnOnOff(false)));
  // The page shows the change at once, before the light has confirmed it.
  expect(controller.device.isLightOn).toBe(false);
  // By now the change counts as missed: onMissed is called and the config is back to on.
  await vi.advanceTimersByTimeAsync(6000);
  expect(onMissed).toHaveBeenCalledTimes(1);
  expect(controller.device.config.ports.get(1)?.isLightOn).toBe(true);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  // 6 and 4 seconds make the ten of the title, against more than 70 for a light that nobody
  // touches.
  await vi.advanceTimersByTimeAsync(4000);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  close();
});

it('a light that was silent for a moment only gets what it has missed then', async () => {
  const { strip, controller, target, close, onMissed } = await openPage();
  strip.silent = true;
  await soon(lightOf(target).change((device) => device.turnOnOff(false)));
  // The light must come back only after the loss was noticed, or there would be no reconnecting to
  // check.
  await soon(when(() => !controller.device.isConnected));
  strip.silent = false;
  await vi.advanceTimersByTimeAsync(2000);
  // The command given during the silence reached the light after all, so nothing counts as missed.
  expect(strip.isOn).toBe(false);
  expect(onMissed).not.toHaveBeenCalled();
  close();
});

it.each([true, false])(
  'a car that got a password elsewhere while its page was open asks for it once; the user knows it: %s',
  async (isKnown) => {
    const { find, radio } = home();
    const car = carSet();
    const controller = await find(car, { over: ['bluetooth'] });
    await soon(controller.connect());
    // close is declared further down. That works because leave runs only after keepPageConnected
    // has returned.
    const leave = vi.fn(() => close());
    const open = vi.fn(async (_page: unknown, _properties: { isRight(entry: string): boolean }) => {
      // Longer than the 4 seconds of loseLink, so the password page is still open when the link
      // breaks again below.
      await pause(8000);
      return isKnown || undefined;
    });
    services.register(NavigatorService, () => ({ open }) as unknown as Navigator);
    const close = keepPageConnected(
      { kind: 'single', controller },
      { locate: async () => undefined, leave, isCutOff: () => false },
    );
    const loseLink = async () => {
      // Emptied first, so that the list holds only what the car hears after this break.
      car.received.length = 0;
      radio.peripheralOf(car)?.breakLink();
      await vi.advanceTimersByTimeAsync(4000);
    };
    // While the car has no password, the link comes back without a question.
    await loseLink();
    expect([open.mock.calls.length, controller.device.link]).toEqual([0, 'ready']);

    car.memory.password = '4711';
    await loseLink();
    expect(open).toHaveBeenCalledTimes(1);
    expect(open.mock.lastCall?.[1].isRight('4711')).toBe(true);
    // Until then it hears nothing from this phone.
    expect(car.received.map(({ command }) => command)).toEqual(['verify']);
    // Nothing covers the password that somebody types.
    vi.mocked(showConfirmDialog).mockClear();
    radio.peripheralOf(car)?.breakLink();
    // Covers the 4 seconds left until the user answers, and the reconnecting after that.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(showConfirmDialog).not.toHaveBeenCalled();
    expect(controller.device.link).toBe(isKnown ? 'ready' : 'disconnected');
    expect(leave).toHaveBeenCalledTimes(isKnown ? 0 : 1);

    // A known password isn't asked for again; if it was unknown, leave has closed the page and
    // nobody reconnects.
    await loseLink();
    expect(open).toHaveBeenCalledTimes(1);
    close();
  },
);

it('whoever gives a light a password isn’t asked for it when the light was away for a moment', async () => {
  const { find, radio } = home();
  const car = carSet();
  const controller = await find(car, { over: ['bluetooth'] });
  await soon(controller.connect());
  const open = vi.fn();
  services.register(NavigatorService, () => ({ open }) as unknown as Navigator);
  const close = keepPageConnected(
    { kind: 'single', controller },
    { locate: async () => undefined, leave: vi.fn(), isCutOff: () => false },
  );
  await soon(changePassword(controller, '4711', (device) => device.setupAuth('4711')));
  // The same break as in the test above, where a password new to this phone opened the page.
  radio.peripheralOf(car)?.breakLink();
  await vi.advanceTimersByTimeAsync(4000);
  expect(controller.device.link).toBe('ready');
  expect(open).not.toHaveBeenCalled();
  close();
});
