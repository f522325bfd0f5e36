import { lightOf } from '../../light/lightOf';
import { connectFirst } from './connectFirst';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

/** Switches a light from its card. One that isn't connected yet may ask for its password first. */
export async function switchPower(home: HomeModel, item: HomeItem): Promise<void> {
  const wasOn = item.isLightOn;
  await home.radio.whileUsed(async () => {
    if (!(await connectFirst(home, item))) return;
    // The user has tapped to change what the card showed, whatever the light reports once it is connected.
    const isOn = !(wasOn ?? item.isLightOn);
    await lightOf(item.target).change((device) => device.turnOnOff(isOn));
  });
}
