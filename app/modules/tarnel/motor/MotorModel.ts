import { makeAutoObservable } from 'mobx';
import { clamp } from '../../../base/interpolation';
import type { DeviceOperations } from '../../../device/operations/DeviceOperations';
import type { TabContent, TabsModel } from '../../../light/frame/TabsModel';
import type { Light } from '../../../light/Light';
import { type Preference, type Preferences, preference } from '../../../shell/preferences';

/** How the motor is driven: on the outputs of the two whites, which together are always full. */
export interface Drive {
  isForward: boolean;
  /** From 1 to 6. */
  level: number;
}

export const HIGHEST_LEVEL = 6;
const FULL = 255;
/** For the output of its direction; the other one gets the rest of 255. With half each, it stands still. */
const levelBytes = Array.from({ length: HIGHEST_LEVEL }, (_, index) => 150 + 21 * index);

export function bytesOf({ isForward, level }: Drive): [white: number, coldWhite: number] {
  const leading = levelBytes[clamp(level, 1, HIGHEST_LEVEL) - 1] ?? FULL;
  return isForward ? [leading, FULL - leading] : [FULL - leading, leading];
}

function driveIn(white: number, coldWhite: number): Drive {
  const isForward = white >= coldWhite;
  const leading = isForward ? white : coldWhite;
  return { isForward, level: levelBytes.findIndex((byte) => leading <= byte) + 1 };
}

/** The level, below 0 for backward; 0 while nobody has driven it from here. */
export const lastDrive = (light: Light, preferences?: Preferences): Preference<number, never> =>
  preference(`light:motor_drive:${light.devices[0]?.code}`, 'integer', 0, preferences);

/** The motor of a light that turns something. */
export class MotorModel {
  readonly tabs: TabsModel;
  readonly tab: TabContent;
  /** The light may not remember it while the motor is off. */
  readonly #last: Preference<number, never>;

  constructor(tabs: TabsModel, tab: TabContent, last = lastDrive(tabs.light)) {
    this.tabs = tabs;
    this.tab = tab;
    this.#last = last;
    makeAutoObservable(this, { tabs: false, tab: false });
  }

  get isOn(): boolean {
    const { solidWhiteBri, solidColdWhiteBri } = this.tabs.light.state.lfx;
    return solidWhiteBri > 0 || solidColdWhiteBri > 0;
  }

  /** While it is off, as it was driven last. */
  get drive(): Drive {
    const { solidWhiteBri, solidColdWhiteBri, whiteBri, coldWhiteBri } = this.tabs.light.state.lfx;
    if (this.isOn) return driveIn(solidWhiteBri, solidColdWhiteBri);
    const last = this.#last.get();
    if (last === 0) return driveIn(whiteBri, coldWhiteBri);
    return { isForward: last > 0, level: Math.abs(last) };
  }

  switchTo(isOn: boolean): void {
    const { drive } = this;
    this.#last.keep(drive.isForward ? drive.level : -drive.level);
    if (isOn) this.#set(drive);
    else this.#send((device) => device.setSolidColorTemp(0, 0));
  }

  setLevel(level: number): void {
    if (level >= 1 && level <= HIGHEST_LEVEL) this.#set({ ...this.drive, level });
  }

  setForward(isForward: boolean): void {
    this.#set({ ...this.drive, isForward });
  }

  #set(drive: Drive): void {
    const [white, coldWhite] = bytesOf(drive);
    const { solidWhiteBri, solidColdWhiteBri } = this.tabs.light.state.lfx;
    if (solidWhiteBri === white && solidColdWhiteBri === coldWhite) return;
    this.#send((device) => device.setSolidColorTemp(white, coldWhite));
  }

  #send(send: (device: DeviceOperations) => Promise<void>): void {
    const effect = this.tabs.effectOn(this.tab);
    if (effect) void this.tabs.changeOf(effect, send);
  }
}
