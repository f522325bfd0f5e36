import type { ComponentType } from 'react';
import type { Argb } from '../../base/colour';
import {
  AddIcon,
  BluetoothIcon,
  BluetoothOffIcon,
  CheckIcon,
  CloseIcon,
  FavouriteIcon,
  GroupIcon,
  InfoIcon,
  ManualIcon,
  MusicIcon,
  SearchIcon,
  TimerIcon,
  UpIcon,
  WifiIcon,
  WifiOffIcon,
} from '../icon/icons';
import type { ProductFamily } from './productFamilies';

export interface IllustrationDesign {
  /** Products side by side; the middle one stands in front. */
  products: readonly ProductFamily[];
  on: boolean;
  badge?: ComponentType;
  tone?: 'accent' | 'success' | 'danger' | 'quiet';
  colors?: readonly Argb[];
}

const sunset = [0xffff3d6e, 0xffff8a3d, 0xffffd23d];
const aurora = [0xff2bffb1, 0xff2bbdff, 0xff7a5cff];
const candy = [0xffff5cc8, 0xff7a5cff, 0xff2bd9ff];

/** The app's illustrations by what they tell. A new one is a line here, not a drawing. */
export const illustrations = {
  noDevices: { products: ['strip'], on: false, badge: AddIcon },
  noGroups: { products: ['lamp', 'controller', 'lightBar'], on: false, badge: GroupIcon },
  noFavourites: { products: ['lamp'], on: false, badge: FavouriteIcon },
  noTimers: { products: ['lamp'], on: false, badge: TimerIcon },
  nothingFound: { products: ['controller'], on: false, badge: SearchIcon, tone: 'quiet' },
  noNetwork: { products: ['controller'], on: false, badge: WifiOffIcon, tone: 'danger' },
  bluetoothOff: { products: ['controller'], on: false, badge: BluetoothOffIcon, tone: 'danger' },
  failed: { products: ['controller'], on: false, badge: CloseIcon, tone: 'danger' },
  succeeded: { products: ['strip'], on: true, badge: CheckIcon, tone: 'success', colors: aurora },
  bluetooth: { products: ['controller'], on: true, badge: BluetoothIcon, colors: [0xff2bbdff] },
  wifi: { products: ['controller'], on: true, badge: WifiIcon, colors: [0xff2bbdff] },
  newVersion: { products: ['controller'], on: true, badge: UpIcon, colors: aurora },
  manual: { products: ['remote'], on: true, badge: ManualIcon, colors: candy },
  note: { products: ['lamp'], on: true, badge: InfoIcon },
  music: { products: ['lightBar'], on: true, badge: MusicIcon, colors: candy },
  welcomeLights: { products: ['lamp', 'strip', 'wallLight'], on: true, colors: sunset },
  welcomeEffects: { products: ['lightBar', 'matrix', 'lamp'], on: true, colors: candy },
  welcomeControl: { products: ['remote', 'carLights', 'artNet'], on: true, colors: aurora },
} satisfies Record<string, IllustrationDesign>;

export type IllustrationName = keyof typeof illustrations;
