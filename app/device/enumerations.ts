import { enumeration, type MemberOf } from '../base/enumeration';

/** A way in which a controller can be reached; bits. */
export const ConnectionCapability = enumeration('ConnectionCapability', {
  bluetooth: 1,
  lan: 2,
  remote: 4,
  bleMesh: 8,
});
export type ConnectionCapability = MemberOf<typeof ConnectionCapability>;

/** What a model can do beyond plain light; bits. */
export const DeviceFeature = enumeration('DeviceFeature', {
  supportGrouped: 1,
  hasBuiltinMIC: 2,
  supportPhoneMIC: 4,
  supportWhiteLight: 8,
  supportAutoConnect: 16,
  supportShortcutSwitch: 32,
  supportPhoneAudioPlayer: 64,
  disableAdvertisedNameChange: 128,
});
export type DeviceFeature = MemberOf<typeof DeviceFeature>;

export const DeviceRole = enumeration('DeviceRole', { slave: 1, leader: 2, unassigned: 3 });
export type DeviceRole = MemberOf<typeof DeviceRole>;

export const ColorChannelType = enumeration('ColorChannelType', {
  rgb: 1,
  rgbw: 2,
  rgbcw: 4,
  cw: 8,
  w: 16,
});
export type ColorChannelType = MemberOf<typeof ColorChannelType>;

export const ColorChannel = enumeration('ColorChannel', {
  red: 0,
  green: 1,
  blue: 2,
  cw: 3,
  ww: 4,
  x: 5,
});
export type ColorChannel = MemberOf<typeof ColorChannel>;

/** How one group of a port's channels is driven: not at all, dimmed, or pixel by pixel. */
export const LightDriverType = enumeration('LightDriverType', { none: 0, pwm: 1, ic: 2 });
export type LightDriverType = MemberOf<typeof LightDriverType>;

/** What kind of content a port plays. */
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
export type LfxMode = MemberOf<typeof LfxMode>;

/** The list that a controller goes through by itself. */
export const LfxLoopMode = enumeration('LfxLoopMode', {
  single: 0,
  regular: 1,
  rhythm: 2,
  favorite: 3,
  regularW: 4,
  rhythmW: 5,
});
export type LfxLoopMode = MemberOf<typeof LfxLoopMode>;

export const LfxDirection = enumeration('LfxDirection', {
  backward: 0,
  forward: 1,
  mirrorOutward: 2,
  mirrorInward: 3,
});
export type LfxDirection = MemberOf<typeof LfxDirection>;

/** Where the sound comes from that music effects follow. */
export const SoundSourceType = enumeration('SoundSourceType', {
  inbuiltMicrophone: 0,
  audioPlayer: 1,
  phoneMicrophone: 2,
});
export type SoundSourceType = MemberOf<typeof SoundSourceType>;

/** What the light does when the controller gets power. */
export const DeviceStartupState = enumeration('DeviceStartupState', {
  lightOff: 0,
  lightOn: 1,
  keepLast: 2,
});
export type DeviceStartupState = MemberOf<typeof DeviceStartupState>;

/** The sound that switches the light. */
export const FunToggleSwitch = enumeration('FunToggleSwitch', {
  disable: 0,
  whistle: 1,
  snapFingers: 2,
});
export type FunToggleSwitch = MemberOf<typeof FunToggleSwitch>;

export const OperationMode = enumeration('OperationMode', {
  regular: 0,
  tavNet: 1,
  artNet: 2,
  pc: 3,
});
export type OperationMode = MemberOf<typeof OperationMode>;

/** A signal of a vehicle that lights answer to. */
export const TriggerID = enumeration('TriggerID', {
  leftTurn: 1,
  rightTurn: 2,
  brake: 3,
  astern: 4,
});
export type TriggerID = MemberOf<typeof TriggerID>;

export const TriggerLfxMode = enumeration('TriggerLfxMode', { flash: 1, flow: 2, steadyOn: 3 });
export type TriggerLfxMode = MemberOf<typeof TriggerLfxMode>;

export const WifiState = enumeration('WifiState', { none: 0, ap: 1, sta: 2, disconnected: 3 });
export type WifiState = MemberOf<typeof WifiState>;

/**
 * How the pixels of a panel are chained: the corner of the first one (left or right, top or
 * bottom), along rows or columns, turning at each end (bow) or starting over (z).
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
export type LedPanelWiring = MemberOf<typeof LedPanelWiring>;

export const MusicType = enumeration('MusicType', { strip: 0, matrix: 1 });
export type MusicType = MemberOf<typeof MusicType>;

/** The part of the sound that a music segment follows. */
export const AudioFreq = enumeration('AudioFreq', { low: 0, middle: 1, high: 2, full: 3 });
export type AudioFreq = MemberOf<typeof AudioFreq>;

export const SolidColorType = enumeration('SolidColorType', { solid: 0, gradient: 1 });
export type SolidColorType = MemberOf<typeof SolidColorType>;

export const GradientAxis = enumeration('GradientAxis', { horizontal: 0, vertical: 1 });
export type GradientAxis = MemberOf<typeof GradientAxis>;

/** The kind of one item of a controller's report. */
export const DeviceVCT = enumeration('DeviceVCT', {
  legacy: 0,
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
  chore: 15,
});
export type DeviceVCT = MemberOf<typeof DeviceVCT>;

export const FilterMode = enumeration('FilterMode', {
  none: 0,
  invert: 1,
  monochrome: 2,
  belowThreshold: 3,
  aboveThreshold: 4,
});
export type FilterMode = MemberOf<typeof FilterMode>;
