/*
 * Pairs the words for each choice with their numbers, one separate list per kind of choice. A
 * number means something only together with its list, as the same word can have different numbers
 * in two of them, and some lists start at 0, others at 1.
 */
import { enumeration, type MemberOf } from '../../app/base/enumeration';

/** What stands for a choice on the wire; the app numbers the same words by itself. */

export const LfxMode = enumeration('LfxMode', {
  solidColor: 1,
  solidColorW: 2,
  regular: 3,
  regularW: 4,
  rhythm: 5,
  rhythmW: 6,
  diy: 7,
  diyGradient: 8,
  recScene: 9,
  playlist: 10,
  favorite: 16,
});

/**
 * Not interchangeable with LfxMode: regular is 1 here and 3 there, favorite 3 and 16. The W
 * variants lie three above their plain ones here, but one above in LfxMode.
 */
export const LfxLoopMode = enumeration('LfxLoopMode', {
  single: 0,
  regular: 1,
  rhythm: 2,
  favorite: 3,
  regularW: 4,
  rhythmW: 5,
});

export const LfxDirection = enumeration('LfxDirection', {
  backward: 0,
  forward: 1,
  mirrorOutward: 2,
  mirrorInward: 3,
});

export const SoundSourceType = enumeration('SoundSourceType', {
  inbuiltMicrophone: 0,
  audioPlayer: 1,
  phoneMicrophone: 2,
});

/**
 * Zero is a real choice here, lightOff, so it can't double as a sign that nothing was set.
 */
export const DeviceStartupState = enumeration('DeviceStartupState', {
  lightOff: 0,
  lightOn: 1,
  keepLast: 2,
});

export const FunToggleSwitch = enumeration('FunToggleSwitch', {
  disable: 0,
  whistle: 1,
  snapFingers: 2,
});

export const OperationMode = enumeration('OperationMode', {
  regular: 0,
  tavNet: 1,
  artNet: 2,
  pc: 3,
});

/**
 * Having no role is 3, not 0; zero stands for none of these.
 */
export const DeviceRole = enumeration('DeviceRole', { slave: 1, leader: 2, unassigned: 3 });

export const TriggerID = enumeration('TriggerID', {
  leftTurn: 1,
  rightTurn: 2,
  brake: 3,
  astern: 4,
});

export const TriggerLfxMode = enumeration('TriggerLfxMode', { flash: 1, flow: 2, steadyOn: 3 });

export const WifiState = enumeration('WifiState', { none: 0, ap: 1, sta: 2, disconnected: 3 });

/**
 * The numbers add up from parts: the corner lt, lb, rt or rb gives 0 to 3, Z adds 4 and Vert adds
 * 8. So rbVertZ is 3 + 4 + 8 = 15, and a new entry can't go in between.
 */
export const LedPanelWiring = enumeration('LedPanelWiring', {
  ltHorizBow: 0,
  lbHorizBow: 1,
  rtHorizBow: 2,
  rbHorizBow: 3,
  ltHorizZ: 4,
  lbHorizZ: 5,
  rtHorizZ: 6,
  rbHorizZ: 7,
  ltVertBow: 8,
  lbVertBow: 9,
  rtVertBow: 10,
  rbVertBow: 11,
  ltVertZ: 12,
  lbVertZ: 13,
  rtVertZ: 14,
  rbVertZ: 15,
});

export const MusicType = enumeration('MusicType', { strip: 0, matrix: 1 });

export const AudioFreq = enumeration('AudioFreq', { low: 0, middle: 1, high: 2, full: 3 });

export const SolidColorType = enumeration('SolidColorType', { solid: 0, gradient: 1 });

export const GradientAxis = enumeration('GradientAxis', { horizontal: 0, vertical: 1 });

/** What an item of a report is about. */
export const DeviceVCT = enumeration('DeviceVCT', {
  baseInfo: 1,
  lightEffect: 2,
  lightStateDU: 3,
  timmingTask: 4,
  customMusic: 5,
  networkInfo: 6,
  extra: 7,
  wrappedLfx: 8,
  compoundDevice: 9,
  sysInfo: 10,
  triggers: 11,
  extraLightState: 12,
  favoriteLfx: 13,
  ledPanelLayoutConfig: 14,
});
/**
 * Shares its name with the list, so one import brings both the values and their type.
 */
export type DeviceVCT = MemberOf<typeof DeviceVCT>;
