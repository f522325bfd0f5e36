import { HomeModel } from '../app/home/page/HomeModel';
import { homeParts } from '../app/home/page/homeParts';
import { Lifetime } from '../app/shell/Lifetime';
import { services } from '../app/shell/services';
import { modules } from '../app/start/modules';
import { startUp } from '../app/start/startUp';
import { SimulatedLan } from '../virtual/controllers/SimulatedLan';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { testPlatform } from './testPlatform';

/** The started app with lights that the user has, on the phone's own network as far as they have Wi-Fi. */
export async function homeWith(...lights: readonly VirtualController[]) {
  const platform = testPlatform();
  const { pages } = await startUp(platform, modules, services);
  const lan = new SimulatedLan(platform.simulated);
  const parts = homeParts(services);
  for (const light of lights) {
    // Polls are answered with one byte for the model: others have no Wi-Fi.
    if (light.model < 256) await lan.plugIn(light);
    await parts.deviceRepository.save({
      code: light.code,
      name: light.name,
      model: light.model,
    });
  }
  const lifetime = new Lifetime();
  const model = new HomeModel(parts, lifetime);
  lifetime.add(model.show());
  return { lan, pages, parts, lifetime, model };
}
