import { openDeviceHome } from '../../../light/openDeviceHome';
import { newDevicePassword } from '../../../light/pages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { type Car, groupOfCar } from './Car';

/** Opens a car that was just made. Its user may first give it a password, to keep others from its lights. */
export async function openNewCar(car: Car, isNew: boolean): Promise<void> {
  const group = groupOfCar(car);
  if (!group?.leader) return;
  if (isNew) {
    const navigator = services.get(NavigatorService);
    await navigator.open(newDevicePassword, { controller: group.leader, maySkip: true });
  }
  openDeviceHome({ kind: 'group', group }, { isNew: true });
}
