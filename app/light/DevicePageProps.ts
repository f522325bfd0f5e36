import type { Light } from './Light';

/** What the page of every family is opened with. */
export interface DevicePageProps {
  light: Light;
  /** The light has just been added. */
  isNew?: boolean;
  /** The app has loaded itself anew, and leads people back to where they were. */
  isReturn?: boolean;
}
