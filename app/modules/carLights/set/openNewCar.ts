import { openDeviceHome } from '../../../light/openDeviceHome';
import { newDevicePassword } from '../../../light/pages';
import { recordNavigation } from '../../../light/recordNavigation';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { type Car, groupOfCar } from './Car';

/** Opens a car that was just made. Its user may first give it a password, to keep others from its lights. */
export async function openNewCar(car: Car, isNew: boolean): Promise<void> {
  const group = groupOfCar(car);
  if (!group?.leader) return;
  const target = { kind: 'group', group } as const;
  if (isNew) {
    const navigator = services.get(NavigatorService);
    await navigator.open(newDevicePassword, { controller: group.leader, maySkip: true });
    recordNavigation(target, 'module-common');
  }
  openDeviceHome(target, { isNew: true });
}
