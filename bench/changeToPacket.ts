/*
 * Times 20,000 brightness changes on a device behind a scripted transport and returns the mean per
 * change in microseconds. The device gets its `lan` address by hand, a controller connects to it,
 * and the same round then runs twice. Only the second round is turned into the result.
 */
import { runInAction } from 'mobx';
import { builtInModels } from '../app/device/discovery/discoveryFixture';
import { createDevice } from '../app/device/families/reports';
import { ScriptedTransport } from '../app/device/link/transports/scriptedTransportFixture';
import { DeviceController } from '../app/device/session/DeviceController';
import { lightOf } from '../app/light/lightOf';
import { tarnelStrip } from '../virtual/controllers/models';

const CHANGES = 20_000;

/** Microseconds from a slider's value to the packet that leaves the page, record and all. */
export async function changeToPacket(): Promise<number> {
  const { model } = tarnelStrip();
  const device = createDevice({
    code: 'bench',
    name: 'Strip',
    model: builtInModels.modelOf(model),
  });
  const transport = new ScriptedTransport();
  runInAction(() => {
    device.addresses.set('lan', transport.address);
    device.reachable.replace(['lan']);
  });
  const controller = new DeviceController(device, { lan: () => transport });
  await controller.connect({ kind: 'lan', opensOnly: true });
  const light = lightOf({ kind: 'single', controller });
  const round = async () => {
    const startedAt = performance.now();
    for (let change = 0; change < CHANGES; change += 1) {
      // Awaited one by one, with a value that differs from the one before: 0, 0.01 and so on up to
      // 0.99, then 0 again.
      await light.change((device) => device.setLightsBrightness((change % 100) / 100));
    }
    return performance.now() - startedAt;
  };
  // The first round is for the engine to get warm.
  await round();
  const microseconds = ((await round()) * 1000) / CHANGES;
  // Both rounds have sent by now, so 40,000 packets are due. Changes that were merged or dropped
  // would make the mean look too good.
  if (transport.sent.length !== 2 * CHANGES) throw new Error('Not every change became a packet');
  return microseconds;
}
