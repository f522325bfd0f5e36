/*
 * Runs `DeviceController` under fake timers, to check what connecting, reading and logging do to a
 * device's link and record. The radio tests talk to a scripted transport that answers each packet
 * by its command code, which makes a wrong proof or total silence easy to stage. Tests about the
 * log and the reports use a virtual strip instead, whose own configuration can be changed behind
 * the controller's back. Log lines gather in one shared array that is emptied before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { setLogPrinter } from '../../base/log';
import { DeviceVerifyException } from '../command/DeviceExceptions';
import { createDevice } from '../families/reports';
import { createCodec } from '../link/createCodec';
import { ScriptedTransport } from '../link/transports/scriptedTransportFixture';
import { verificationAnswer } from '../protocol';
import { DeviceController } from './DeviceController';
import { home, lanModel, soon } from './sessionFixture';

const logged: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  logged.length = 0;
  setLogPrinter((line) => logged.push(line));
});
afterEach(() => {
  vi.useRealTimers();
  setLogPrinter(() => undefined);
});

/**
 * Command codes as they stand in the second byte of a packet.
 */
const VERIFY = 1;
const REPORT = 2;
const SECRET = 's3cr';
const bytesOf = (text: string) => [...new TextEncoder().encode(text)];

/** A controller by radio that tells its password as it proves itself. */
function overRadio({ password = '', isGenuine = true } = {}) {
  const transport = new ScriptedTransport('bluetooth');
  // Six header bytes come before the arguments, and the reply is built with the same header.
  // Commands other than `VERIFY` get an empty payload, which as a report is still enough to make
  // the link 'ready'.
  transport.answer = ([, code, , , , , ...args]) => {
    // XOR with 1 flips the lowest bit, so the false proof is certain to differ from the right one.
    const proof = verificationAnswer(args) ^ (isGenuine ? 0 : 1);
    const payload = code === VERIFY ? [proof, password.length, ...bytesOf(password)] : [];
    return [[0x53, code as number, 0, 1, 0, payload.length, ...payload]];
  };
  const model = { ...lanModel(78), connection: ['bluetooth'] as const };
  const device = createDevice({ code: '514D004EA0B1C2D3E4F5', name: 'Lamp', model });
  device.addresses.set('bluetooth', 'script');
  device.reachable.add('bluetooth');
  const controller = new DeviceController(device, { bluetooth: () => transport });
  // Counts only packets with 0 in their fifth byte. Being a function, it sees whatever has been
  // sent by the time it is called.
  const codes = () => transport.sent.filter((packet) => packet[4] === 0).map(([, code]) => code);
  return { transport, device, controller, codes };
}

it('reads the configuration once the device has proved itself', async () => {
  const { controller, device, codes } = overRadio();
  expect(await soon(controller.connect())).toEqual({ password: undefined });
  expect(codes()).toEqual([VERIFY, REPORT]);
  expect(device.link).toBe('ready');
});

// 185 leaves 182, three bytes less for the header of a Bluetooth write. 255 would leave 252, but
// the size stops at 185. Without a known MTU it is 20.
it.each([
  [undefined, 20],
  [185, 182],
  [255, 185],
])('with an MTU of %s a packet has at most %i bytes', (mtu, length) => {
  expect(createCodec('bluetooth', lanModel(78), mtu).maxPacketSize).toBe(length);
});

// With this MTU alone the size would be 182. A limit of 0 is neither obeyed nor ignored in favour
// of that: the size falls back to 20.
it('a catalogue that leaves packets no room has no say', () => {
  const model = { ...lanModel(78), extra: { maxDataLength: 0 } };
  expect(createCodec('bluetooth', model, 185).maxPacketSize).toBe(20);
});

it('leaves a device alone whose password the user still has to enter', async () => {
  const { controller, device, codes } = overRadio({ password: SECRET });
  expect(await soon(controller.connect())).toEqual({ password: SECRET });
  // No `REPORT` has gone out: the link stays 'open' until a connect with `isUnlocked` lets the
  // configuration be read.
  expect(codes()).toEqual([VERIFY]);
  expect(device.link).toBe('open');

  await soon(controller.connect({ isUnlocked: true }));
  expect(device.link).toBe('ready');
});

it('asks for a password that nobody could type, too: it can be reset', async () => {
  // The device counts one byte where this letter has two.
  const { controller, device } = overRadio({ password: 'ü' });
  // The letter is C3 BC in UTF-8, but the length sent is 1. Only C3 is read, which decodes to the
  // replacement character. The result must not be undefined, as that would mean that no password
  // is needed.
  expect(await soon(controller.connect())).toEqual({ password: '\uFFFD' });
  expect(device.link).toBe('open');
});

it('refuses a device that is not genuine', async () => {
  const { controller, device } = overRadio({ isGenuine: false });
  await expect(soon(controller.connect())).rejects.toThrow(DeviceVerifyException);
  expect(device.link).toBe('disconnected');
});

it('gives up a radio link that answers nothing', async () => {
  const { transport, controller, device } = overRadio();
  await soon(controller.connect());
  // Silenced only after connecting, so that the timeout hits a link that was working.
  transport.answer = () => [];
  await expect(soon(controller.request('identify', [1]))).rejects.toThrow('TimeoutException');
  expect(device.link).toBe('disconnected');
});

it('keeps a radio link over which somebody has yet to press a button', async () => {
  const { transport, controller, device } = overRadio();
  await soon(controller.connect());
  transport.answer = () => [];
  // Times out just like the request in the test before, yet the link must survive: here silence
  // may only mean that no button was pressed.
  const code = controller.operations.getVerificationCode({ validSeconds: 10 });
  await expect(soon(code)).rejects.toThrow('TimeoutException');
  expect(device.link).toBe('ready');
});

it('writes no password into the log', async () => {
  const radio = overRadio({ password: SECRET });
  await soon(radio.controller.connect());

  const nearby = await home().find(tarnelStrip(), { over: ['bluetooth'] });
  await soon(nearby.connect({ opensOnly: true }));
  await soon(nearby.send('turnOnOff', [1], { withKey: false }));
  await soon(nearby.send('setupAuth', bytesOf(SECRET), { withKey: false }));

  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect());
  const { operations } = controller;
  await soon(operations.setupAuth(SECRET));
  await soon(operations.resetAuth({ password: SECRET }, SECRET));
  const code = operations.getVerificationCode();
  // The code can't be awaited yet, since it comes only after the button. These 100 ms let the
  // request reach the strip first.
  await vi.advanceTimersByTimeAsync(100);
  strip.pressButton();
  const given = await soon(code);
  await soon(operations.resetDevice(given));
  // Each 4 is the length of the text behind it, so a `SECRET` of another length needs another
  // number here.
  const network = [4, ...bytesOf('home'), 4, ...bytesOf(SECRET), 0];
  await soon(controller.request('configNetwork', network));

  const lines = logged.join('\n');
  expect(lines).toContain('setupAuth#13 -> [***] => lan 10.0.0.20');
  // An ordinary command is still logged byte by byte, so the checks below don't pass merely
  // because packets are missing from the log.
  expect(lines).toContain('sent: [[0x53, 0x50, 0x00, 0x01, 0x00, 0x01, 0x01]]');
  // Packets are logged in hex and arguments in decimal, so the password is looked for in both
  // forms and as plain text.
  const inPackets = bytesOf(SECRET).map((byte) => `0x${byte.toString(16)}`);
  expect(lines).not.toContain(inPackets.join(', '));
  for (const text of [SECRET, given]) {
    expect(lines).not.toContain(bytesOf(text).join(', '));
    expect(lines).not.toContain(text);
  }
});

it('a report that a command has crossed doesn’t take the change back', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect());
  strip.delayMs = 300;
  // Not awaited: the report is asked for at 0 ms and the speed changes at 100 ms. As the question
  // is older than the change, the record must keep 3.
  const reading = controller.readConfiguration();
  await vi.advanceTimersByTimeAsync(100);
  await soon(controller.operations.setLfxSpeed(3));
  await soon(reading);
  expect(controller.device.config.ports.get(1)?.lfx.speed).toBe(3);

  // Changed in the strip itself, not through the controller. The next report is asked for after
  // the command, so its 7 has to win over the 3.
  for (const { lfx } of strip.config.ports.values()) lfx.speed = 7;
  await soon(controller.readConfiguration());
  expect(controller.device.config.ports.get(1)?.lfx.speed).toBe(7);
});

it('a report that can’t be read in part leaves the rest as it was known, in the same records', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  const timer = { id: 2, time: 27_000, action: 1, repeat: [], enabled: true, portActions: [] };
  strip.config.timingTasks = [timer];
  for (const { lfx } of strip.config.ports.values()) {
    // Set before connecting, so that the first report already brings these values into the record.
    Object.assign(lfx, { modeType: 'rhythm', modeId: 3, brightness: 0.2 });
  }
  await soon(controller.connect());
  const { config } = controller.device;
  const lights = config.ports.get(1);
  expect(lights?.lfx).toMatchObject({ modeType: 'rhythm', modeId: 3 });
  expect(config.timingTasks).toHaveLength(1);

  const [VERSION, LIGHTS] = [1, 2];
  // Claims three bytes, too few to describe the lights, so they must stay as known. The version
  // block before it is whole: 0, 9 gives 9, and 86, 57 are the characters of 'V9'.
  const cutLights = [LIGHTS, 3, 1, 1, 0];
  const report = vi.spyOn(strip.family, 'report');
  report.mockReturnValue([0, VERSION, 10, 0, 9, 86, 57, 0, 0, 0, 0, 0, 0, ...cutLights]);
  await soon(controller.readConfiguration());
  report.mockRestore();
  // `toBe` compares identity: whoever holds the configuration or a port's record must go on seeing
  // updates. The timer is gone because the report lists none, unlike the lights, which were there
  // but unreadable.
  expect(controller.device.config).toBe(config);
  expect(config).toMatchObject({ version: 9, versionName: 'V9', timingTasks: [] });
  expect(config.ports.get(1)).toBe(lights);
  expect(lights?.lfx).toMatchObject({ modeType: 'rhythm', modeId: 3 });
  expect(lights?.lfx.brightness).toBeCloseTo(0.2, 2);
});
