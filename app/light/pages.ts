import type { FirmwareUpdateInfo } from '../cloud/firmwareRecords';
import type { TimingConfig } from '../device/records/TimingConfig';
import type { DeviceController } from '../device/session/DeviceController';
import { page } from '../shell/pages/page';
import type { Light } from './Light';

/** Hands back how people got past the password: they knew it, or took it away at the controller itself. */
export const devicePassword = page<
  {
    controller: DeviceController;
    length: number;
    takesLetters: boolean;
    isRight: (entry: string) => boolean;
  },
  'known' | 'takenAway'
>('/home/device/auth');

/** Hands back true once the controller has no password any more. */
export const forgottenPassword = page<{ controller: DeviceController }, boolean>(
  '/home/device/auth/forgot',
);

/**
 * Gives a controller a password, and hands that back. An old password is replaced by people who know it, or who have
 * the code for those who have forgotten it.
 */
export const newDevicePassword = page<
  { controller: DeviceController; current?: string; code?: string; maySkip?: boolean },
  string
>('/home/device/auth/setup');

/** Sets, changes and removes a controller's password, which the user has shown to know. */
export const managePassword = page<{ controller: DeviceController; password: string | undefined }>(
  '/home/device/auth/manage',
);

/** Has a controller forget all that it was told. Anybody who can press its button may do that. */
export const resetController = page<{ controller: DeviceController }>('/home/device/reset');

/** Installs new firmware. */
export const firmware = page<{
  controller: DeviceController;
  /** What the cloud offers; the page asks for it without this. */
  updates?: FirmwareUpdateInfo;
  /** Installs the newest firmware, even in the place of the same one. */
  isForced?: boolean;
  /** The firmware is being written already, since before the app was opened. */
  isUnderWay?: boolean;
}>('/home/device/ota');

/** The manual of a model, opened at one of its pages. */
export const manual = page<{ model: number; page?: number | undefined }>('/device/manual');

interface TimersProps {
  light: Light;
  /** What the user calls a scene, counted from 0, that a timer of this light can show. */
  sceneName?: ((scene: number) => string | undefined) | undefined;
}

/** What a light does by itself at certain times. */
export const timers = page<TimersProps>('/device/universal/timers');

/** Edits a timer, or makes a new one. */
export const timer = page<TimersProps & { edited?: TimingConfig }>(
  '/device/universal/timer/config',
);

/** In which Wi-Fi network a light is, and the way into another. */
export const network = page<{ light: Light }>('/device/universal/network/config');

/** Finds out how the channels of a light are wired, by what its user sees. */
export const colorOrder = page<{ light: Light }>('/device/universal/color_detection');

/** How the outputs of a controller are wired, each by itself. */
export const outputOrders = page<{ light: Light }>('/tarnel/settings/color/dual');

/** How a light comes on and goes out. */
export const powerOnEffect = page<{ light: Light }>('/device/universal/on_off_setting');

/** What few people ever change about a controller. */
export const moreSettings = page<{ light: Light }>('/device/universal/settings/more');

/** What only some controllers can do, and not always well. */
export const experiments = page<{ light: Light }>('/device/universal/settings/more/experiment');
