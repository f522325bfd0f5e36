import type { DeviceModel } from '../device/catalogue/DeviceModel';

/** What people call a light or a group; one that is known by its code alone bears its model's name. */
export const shownName = ({ name, model }: { name: string; model: DeviceModel }): string =>
  name || model.name;
