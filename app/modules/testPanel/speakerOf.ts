import type { DeviceController } from '../../device/session/DeviceController';
import type { Light } from '../../light/Light';

/** Of a group, the one that is there and tells what it does. */
export const speakerOf = ({ target }: Light): DeviceController | undefined =>
  target.kind === 'single' ? target.controller : target.group.shownMember;
