import type { IObservableValue } from 'mobx';
import type { DeviceModel } from '../device/catalogue/DeviceModel';
import type { Device } from '../device/records/Device';
import type { DeviceTarget } from '../device/session/DeviceTarget';
import { page } from '../shell/pages/page';
import type { GroupRecord } from '../store/StoredLists';

/** Finds new lights. Hands back the one that was connected, when it was opened to choose one. */
export const addDevice = page<
  {
    /** What the user looks for: a model and those derived from it. */
    models?: readonly DeviceModel[];
    /** Closes with the light once it is connected, in place of opening its page. */
    returnsConnected?: boolean;
    /** Says who of these models is shown; without, those that are new and belong to no set. */
    accepts?: (device: Device) => boolean;
  },
  DeviceTarget
>('/home/device/add');

/** All models by category. */
export const deviceCategories = page('/deviceCategories');

/** Goes on from the text that was searched last, and keeps what is typed there. */
export const modelSearch = page<{ text: IObservableValue<string> }>('/deviceCategories/search');

/** Brings a new light of this model into the Wi-Fi. Hands back true once it is there. */
export const configureDevice = page<{ model: DeviceModel }, boolean>('/configureDevice');

/** Leads to a new group, and hands it back. */
export const addGroup = page<Record<string, never>, GroupRecord>('/addGroup');
