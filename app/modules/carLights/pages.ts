import type { DeviceController } from '../../device/session/DeviceController';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';
import type { Car } from './set/Car';

export const carSettings = page<{ light: Light }>('/car_lights/settings');

/** Hands back what a new car is to be called. */
export const newCarName = page<Record<never, never>, string>('/car_lights/new');

/** Says where in a car a controller is, and makes it part of it. */
export const carSetup = page<{
  car: Car;
  controller: DeviceController;
  /** The car's own pages stand below, and go on holding it. */
  isOpenBelow?: boolean;
}>('/car_lights/setup');

/** Which controller is where in a car. */
export const carMembers = page<{ light: Light }>('/car_lights/settings/subdevices_management');

/** In which order the colors of each lamp are wired. */
export const carColorOrders = page<{ light: Light }>('/car_lights/settings/color_correction');

/** What the lamps below a car do when it brakes or turns. */
export const carSignals = page<{ light: Light }>('/car_lights/settings/chassic_lights_trigger');
