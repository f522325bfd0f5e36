/*
 * Describes each illustration as data: which products it shows, whether they shine, and an
 * optional badge and colors. `Illustration` looks a design up by its name and draws it. The names
 * are derived from the table, so adding an entry also makes its name valid.
 */
import type { ComponentType } from 'react';
import type { Argb } from '../../base/color';
import {
  AddIcon,
  BluetoothIcon,
  BluetoothOffIcon,
  CheckIcon,
  CloseIcon,
  GroupIcon,
  ManualIcon,
  SearchIcon,
  TimerIcon,
  UpIcon,
  WifiIcon,
  WifiOffIcon,
} from '../icon/icons';
import type { ProductDrawing } from './productDrawings';

/**
 * The drawings serve as React keys in `Illustration`, so one design must not list the same product
 * twice.
 */
export interface IllustrationDesign {
  /** Products side by side; the middle one stands in front. */
  products: readonly ProductDrawing[];
  isOn: boolean;
  badge?: ComponentType;
  /**
   * Styles the badge only, so it does nothing without one. `Illustration` takes `'accent'` where
   * it is left out.
   */
  tone?: 'accent' | 'success' | 'danger' | 'quiet';
  colors?: readonly Argb[];
}

const sunset = [0xffff3d6e, 0xffff8a3d, 0xffffd23d];
const aurora = [0xff2bffb1, 0xff2bbdff, 0xff7a5cff];
const candy = [0xffff5cc8, 0xff7a5cff, 0xff2bd9ff];

/** The app's illustrations by what they tell. A new one is a line here, not a drawing. */
export const illustrations = {
  noDevices: { products: ['strip'], isOn: false, badge: AddIcon },
  noGroups: { products: ['lamp', 'controller', 'lightBar'], isOn: false, badge: GroupIcon },
  noTimers: { products: ['lamp'], isOn: false, badge: TimerIcon },
  nothingFound: { products: ['controller'], isOn: false, badge: SearchIcon, tone: 'quiet' },
  noNetwork: { products: ['controller'], isOn: false, badge: WifiOffIcon, tone: 'danger' },
  bluetoothOff: { products: ['controller'], isOn: false, badge: BluetoothOffIcon, tone: 'danger' },
  failed: { products: ['controller'], isOn: false, badge: CloseIcon, tone: 'danger' },
  succeeded: {
    products: ['strip'],
    isOn: true,
    badge: CheckIcon,
    tone: 'success',
    colors: aurora,
  },
  bluetooth: { products: ['controller'], isOn: true, badge: BluetoothIcon, colors: [0xff2bbdff] },
  wifi: { products: ['controller'], isOn: true, badge: WifiIcon, colors: [0xff2bbdff] },
  newVersion: { products: ['controller'], isOn: true, badge: UpIcon, colors: aurora },
  manual: { products: ['remote'], isOn: true, badge: ManualIcon, colors: candy },
  welcomeLights: { products: ['lamp', 'strip', 'wallLight'], isOn: true, colors: sunset },
} satisfies Record<string, IllustrationDesign>;

/**
 * A union of the exact names. It works because the table is checked with `satisfies`; a
 * `Record<string, …>` annotation would widen this to `string`.
 */
export type IllustrationName = keyof typeof illustrations;
