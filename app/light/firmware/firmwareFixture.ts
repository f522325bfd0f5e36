/*
 * Starts the whole app on a simulated platform, for tests of firmware updates. Requests of the app
 * end at the shelf, which plays the cloud and holds the images, while the light is met either on a
 * simulated network or by a simulated radio. The parts are handed back beside the controller, so
 * that a test can change them in the middle of an update or call start again.
 */
import { vi } from 'vitest';
import { HostKeyStore } from '../../../host/HostKeyStore';
import { testPlatform } from '../../../tests/testPlatform';
import { FirmwareShelf } from '../../../virtual/cloud/FirmwareShelf';
import { SimulatedLan } from '../../../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { VirtualPeripheral } from '../../../virtual/radio/VirtualPeripheral';
import { VirtualRadio } from '../../../virtual/radio/VirtualRadio';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { FirmwareJobs } from '../../device/link/firmware/FirmwareJobs';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { otherPhones } from '../../device/session/otherPhonesFixture';
import type { HttpRequest } from '../../platform/Http';
import { services } from '../../shell/services';
import { modules } from '../../start/modules';
import { startUp } from '../../start/startUp';
import { DeviceRepositoryService } from '../../store/DeviceRepository';

/**
 * The radio and the firmware jobs get the same keys, so that the loader of a light accepts what
 * the jobs write.
 */
const keys = {
  firstLoader: '000102030405060708090a0b0c0d0e0f',
  secondLoader: 'f0e0d0c0b0a090807060504030201000',
  unlockSequence: 'a1b2c3d4e5f607',
};
const CLOUD = 'https://cloud.example/rovel';

/** The started app, a light that it has found, and a cloud with firmware for it. */
export async function appWithLight(light: VirtualController, way: 'lan' | 'bluetooth') {
  const shelf = new FirmwareShelf();
  const bluetooth = new VirtualRadio({ keys });
  /** Of the cloud, for one path. */
  const trouble = new Map<string, () => { status: number; body: Uint8Array }>();
  const http = {
    async request({ url, headers = {}, body }: HttpRequest) {
      const path = url.slice(CLOUD.length);
      // Without the digest at its end, the path of any image becomes '/firmware/', so a test can
      // set trouble for images without knowing their digests. Other paths stay as they are.
      const wrong = trouble.get(path.replace(/[0-9a-f]{32}$/, ''));
      // Called anew for each request, so trouble can pass or change between two pieces of one
      // image.
      if (wrong) return { headers: {}, ...wrong() };
      const file = shelf.file(path.replace('/firmware/', ''), headers.Range);
      if (file) return { headers: {}, ...file };
      // The answers are declared further down, which works because no request comes before they
      // are set. For an unknown path the payload is undefined, JSON leaves it out, and the app
      // gets a success with code 0 and nothing in it.
      const payload = answers[path]?.(JSON.parse(String(body ?? '{}')));
      const text = JSON.stringify({ code: 0, payload });
      return { headers: {}, status: 200, body: new TextEncoder().encode(text) };
    },
  };
  const answers: Record<string, (body: Record<string, unknown>) => unknown> = {
    '/corvalo/device/check-update': ({ model, mcuVer }) =>
      shelf.offerTo(Number(model), Number(mcuVer), `${CLOUD}/firmware/`),
    '/corvalo/user/device/post/update': ({ deviceCode }) =>
      void shelf.updateRemotely(String(deviceCode)),
    '/corvalo/user/device/checkOtaProgress': ({ deviceCode }) =>
      shelf.remoteProgress(String(deviceCode)),
  };
  const others = otherPhones();
  const platform = testPlatform({
    otherPhones: others,
    http,
    bluetooth,
    firmware: new FirmwareJobs(bluetooth, keys),
    keyStore: new HostKeyStore(new Uint8Array(32), { cloud: 'secret' }),
    settings: { cloudAddress: CLOUD, cloudAccessKey: 'key' },
  });
  const lan = new SimulatedLan(platform.simulated);
  // The light is put in one place only, so a test knows which way its update goes.
  if (way === 'lan') await lan.plugIn(light);
  else bluetooth.place(light);
  const code = light.code;

  /** Also after the app was closed: what it had in memory is gone. */
  async function start() {
    await startUp(platform, modules, services);
    // Stored before the scan, since the device is taken from the stored ones below and has to come
    // online there.
    await services
      .get(DeviceRepositoryService)
      .save({ code, name: light.name, model: light.model });
    const [device] = services.get(DeviceManagerService).stored();
    if (!device) throw new Error('not stored');
    const scan = services.get(DeviceScannerService).startScan('test');
    await vi.waitUntil(() => device.isOnline);
    scan.stop();
    return services.get(DeviceControllersService).of(device);
  }

  // Of use with 'bluetooth' only: a light on the network has not been placed on the radio.
  const peripheral = bluetooth.peripheralOf(light) as VirtualPeripheral;
  const controller = await start();
  return { shelf, platform, bluetooth, lan, peripheral, trouble, others, start, controller };
}
