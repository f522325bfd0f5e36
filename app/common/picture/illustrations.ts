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
  isOn: boolean;
  badge?: ComponentType;
  tone?: 'accent' | 'success' | 'danger' | 'quiet';
  colours?: readonly Argb[];
}

const sunset = [0xffff3d6e, 0xffff8a3d, 0xffffd23d];
const aurora = [0xff2bffb1, 0xff2bbdff, 0xff7a5cff];
const candy = [0xffff5cc8, 0xff7a5cff, 0xff2bd9ff];

/** The app's illustrations by what they tell. A new one is a line here, not a drawing. */
export const illustrations = {
  noDevices: { products: ['strip'], isOn: false, badge: AddIcon },
  noGroups: { products: ['lamp', 'controller', 'lightBar'], isOn: false, badge: GroupIcon },
  noFavourites: { products: ['lamp'], isOn: false, badge: FavouriteIcon },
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
    colours: aurora,
  },
  bluetooth: { products: ['controller'], isOn: true, badge: BluetoothIcon, colours: [0xff2bbdff] },
  wifi: { products: ['controller'], isOn: true, badge: WifiIcon, colours: [0xff2bbdff] },
  newVersion: { products: ['controller'], isOn: true, badge: UpIcon, colours: aurora },
  manual: { products: ['remote'], isOn: true, badge: ManualIcon, colours: candy },
  note: { products: ['lamp'], isOn: true, badge: InfoIcon },
  music: { products: ['lightBar'], isOn: true, badge: MusicIcon, colours: candy },
  welcomeLights: { products: ['lamp', 'strip', 'wallLight'], isOn: true, colours: sunset },
  welcomeEffects: { products: ['lightBar', 'matrix', 'lamp'], isOn: true, colours: candy },
  welcomeControl: { products: ['remote', 'carLights', 'artNet'], isOn: true, colours: aurora },
} satisfies Record<string, IllustrationDesign>;

export type IllustrationName = keyof typeof illustrations;
