import { SimulatedNetwork } from '../SimulatedNetwork';
import { LanPresence } from './LanPresence';
import type { VirtualController } from './VirtualController';

/** Where every controller is found in a network of its own. */
const OWN_ADDRESS = '192.168.4.1';

export interface OwnWifi {
  network: SimulatedNetwork;
  /** May be called again. */
  close(): Promise<void>;
}

/** The Wi-Fi that a controller opens as long as it has no other, named after its model. */
export async function openOwnWifi(controller: VirtualController, model: string): Promise<OwnWifi> {
  const wifiName = `${model}_${controller.mac.slice(-4)}`;
  const network = new SimulatedNetwork({ wifiName, gateway: OWN_ADDRESS, realPauses: true });
  const machine = network.join(OWN_ADDRESS);
  const presence = await LanPresence.join(controller, machine);
  if (controller.config.networkInfo) controller.config.networkInfo.wifiState = 'ap';
  let isOpen = true;
  return {
    network,
    close: async () => {
      if (!isOpen) return;
      isOpen = false;
      await presence.leave();
      machine.leave();
    },
  };
}
