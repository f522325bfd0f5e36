import type { Light } from './Light';

/** What the page of every family is opened with. */
export interface DevicePageProps {
  light: Light;
  /** It has just been added. */
  isNew?: boolean;
}
