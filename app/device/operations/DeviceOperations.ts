import type { Argb } from '../../base/color';
import type { Command } from '../command/Command';
import type {
  ColorChannel,
  DeviceRole,
  DeviceStartupState,
  FunToggleSwitch,
  GradientAxis,
  LedPanelWiring,
  LfxDirection,
  LfxLoopMode,
  LfxMode,
  MusicType,
  OperationMode,
  SolidColorType,
  SoundSourceType,
} from '../enumerations';
import type { ArtNetConfig } from '../records/ArtNetConfig';
import type { ColorChannelOrder } from '../records/ColorChannelOrder';
import type { CompoundDeviceConfig } from '../records/CompoundDeviceConfig';
import type { JoinedController, NetworkToJoin } from '../records/JoinedNetwork';
import type { LedPanelConfig } from '../records/LedPanelLayoutConfig';
import type { DiyLfx, GradientStop, Lfx } from '../records/Lfx';
import type { LfxModeKey, LightsConfigData } from '../records/LightsConfigData';
import type { StripMusicSegment } from '../records/MusicConfig';
import type { NetworkInfo } from '../records/NetworkInfo';
import type { ZoneSlot } from '../records/RemoteControlExtra';
import type { SignalTrigger } from '../records/SignalTrigger';
import type { NewTimer, TimingConfig } from '../records/TimingConfig';
import type { TriggerConfig } from '../records/TriggerConfig';

/**
 * Everything that a page can have a controller do. An operation changes the shared record of the
 * device at once and then sends its command. When the sending fails, the record returns to what
 * the device last took, and the caller gets the error.
 *
 * Fractions go from 0 to 1 and are kept within them.
 */
export interface DeviceOperations {
  turnOnOff(on: boolean): Promise<void>;
  setLightsBrightness(fraction: number): Promise<void>;
  /** White next to the colors of an effect. */
  setWhiteLightBrightness(fraction: number): Promise<void>;
  /** White by itself, for lights whose white has one channel. */
  setSolidWhiteBrightness(fraction: number): Promise<void>;
  setSolidColor(color: Argb, brightness: number): Promise<void>;
  /** The levels of both white channels, from 0 to 255. */
  setSolidColorTemp(whiteBri: number, coldWhiteBri: number): Promise<void>;
  setLfxMode(mode: LfxMode, modeId: number): Promise<void>;
  setPlaylistMode(playlistId: number): Promise<void>;
  playPauseLfx(playing: boolean): Promise<void>;

  /** A single color is raised to full strength; several are sent as they are. */
  setLfxColor(color: Argb, secondary?: Argb, tertiary?: Argb): Promise<void>;
  setLfxColorTemp(whiteBri: number, coldWhiteBri: number): Promise<void>;
  setLfxSpeed(speed: number): Promise<void>;
  setLfxPixelCount(count: number): Promise<void>;
  setLfxDir(direction: LfxDirection): Promise<void>;
  setLfxLoopMode(mode: LfxLoopMode, durationInLoop?: number): Promise<void>;
  /** Replaces the whole effect. */
  resetLfx(lfx: Lfx, extraFlag?: boolean): Promise<void>;
  /** Replaces the whole light state of the port. */
  applyLightsConfig(config: LightsConfigData, includeDiy: boolean): Promise<void>;
  applyEffectPreset(preset: EffectPreset): Promise<void>;
  /** How the light comes on and goes out. */
  setOnOffLfx(mode: number, speed: number, length: number): Promise<void>;

  setLfxGradient(stops: readonly GradientStop[], gradientId?: number): Promise<void>;
  saveDiyLfx(diy: DiyLfx): Promise<void>;
  /** Gives the number of the slot that the effect has taken. */
  favoriteLfx(effect: LfxModeKey): Promise<number>;
  /** Puts favorites in the order of the given slots; those of other kinds stay. */
  updateFavoriteLfxList(favIds: readonly number[]): Promise<void>;
  /** Replaces all favorites but the user's own effects. */
  saveFavoriteEffectList(effects: readonly LfxModeKey[]): Promise<void>;

  renameRecScene(sceneId: number, name: string): Promise<void>;
  removeRecScene(sceneIds: readonly number[]): Promise<void>;
  getRecSceneList(): Promise<RecordedScene[]>;
  addPlaylist(playlist: ScenePlaylist): Promise<void>;
  updatePlaylist(playlist: ScenePlaylist): Promise<void>;
  removePlaylist(playlistIds: readonly number[]): Promise<void>;
  getPlaylistList(): Promise<ScenePlaylist[]>;
  playPlaylist(playlistId: number): Promise<void>;

  /** Keeps what all channels show now, under a number from 0 on. */
  storeSceneSlot(slot: number): Promise<void>;
  applySceneSlot(slot: number): Promise<void>;
  /** Shows all stored scenes, one after the other. */
  setSceneLoop(on: boolean): Promise<void>;
  /** Makes other channels, named by their bits, show what the first of these does. */
  copyChannelSettings(to: number): Promise<void>;
  /** How many strips, and adapters between them, hang on a wall light. */
  configWallLight(strips: number, adapters: number): Promise<void>;
  /** Changes when a trigger acts, and where its light shows. */
  sendTriggerConfiguration(values: Partial<Omit<TriggerConfig, 'lights'>>): Promise<void>;
  /**
   * Shows a trigger's light until the light is stored or the preview ended. Each change of the light shows it, too.
   */
  previewTriggerEffect(): Promise<void>;
  storeTriggerEffect(): Promise<void>;
  /** Ends the preview. `stored` is what the trigger's light was before. */
  leaveTriggerPreview(stored: LightsConfigData): Promise<void>;

  setSoundSource(source: SoundSourceType): Promise<void>;
  setSensitivity(sensitivity: number): Promise<void>;
  /** Does nothing over connections that are too slow for music. */
  sendSpectrum(frame: readonly number[]): Promise<void>;
  setMusicType(
    type: MusicType,
    size: { width: number; height: number },
    wiring: LedPanelWiring,
  ): Promise<void>;
  /** Music modes are numbered from 1. */
  addStripMusicSegment(modeNumber: number, segment: StripMusicSegment): Promise<void>;
  updateStripMusicSegment(modeNumber: number, segment: StripMusicSegment): Promise<void>;
  delStripMusicSegment(modeNumber: number, id: number): Promise<void>;
  setMatrixMusicMode(modeNumber: number, pattern: number): Promise<void>;
  setMatrixMusicDotColor(modeNumber: number, color: Argb): Promise<void>;
  setMatrixMusicColColorType(modeNumber: number, type: SolidColorType): Promise<void>;
  setMatrixMusicColColor(modeNumber: number, color: Argb): Promise<void>;
  setMatrixMusicColGradientColor(
    modeNumber: number,
    axis: GradientAxis,
    stops: readonly GradientStop[],
  ): Promise<void>;

  /** Lights one channel alone, so that the user can tell which it is. */
  detectLedColorChannel(channel: ColorChannel, channelCount?: number): Promise<void>;
  setLedColorChannelOrder(order: ColorChannelOrder): Promise<void>;
  setLightsDriverType(lightDriverType: number): Promise<void>;
  setLedPanelLayout(panel: LedPanelConfig): Promise<void>;
  setStartupState(state: DeviceStartupState): Promise<void>;
  setWhiteLightCoexistWithRGB(coexist: boolean): Promise<void>;
  setFunToggleSwitch(sound: FunToggleSwitch): Promise<void>;
  toggleRemoteControl(enabled: boolean): Promise<void>;
  /** Whether switching the power off and on several times resets the controller. */
  configResetDeviceArgs(enabled: boolean): Promise<void>;
  configWelcomeLights(mode: number, duration?: number): Promise<void>;
  switchOperatingMode(mode: OperationMode): Promise<void>;
  toggleMasterSlaveHeartbeat(on: boolean): Promise<void>;
  setSceneImage(sceneImageId: number): Promise<void>;

  saveTimingTask(task: TimingConfig): Promise<void>;
  /**
   * In place of the one that was edited, or where there is room for another. Gives its place; undefined when
   * there is none.
   */
  keepTimingTask(task: NewTimer, edited?: TimingConfig): Promise<number | undefined>;
  removeTimingTask(id: number): Promise<void>;
  configTrigger(trigger: SignalTrigger): Promise<void>;
  getArtNetConfig(): Promise<ArtNetConfig>;
  setArtNetConfig(config: ArtNetConfig): Promise<void>;
  /** With the usual start universe and channels. */
  setArtNetPortCounts(portUniverseCounts: readonly number[]): Promise<void>;
  getStorageInfo(): Promise<DeviceStorageInfo>;
  formattingDisk(): Promise<DeviceStorageInfo>;
  readNetworkInfo(): Promise<NetworkInfo | undefined>;
  /** The controller may leave its present network before it has answered. */
  configNetwork(
    network: NetworkToJoin,
    wait: { timeoutMs: number; signal?: AbortSignal },
  ): Promise<JoinedController>;

  bindGroup(groupId: number, address: number, role: DeviceRole): Promise<void>;
  subscribeSubgroup(groupId: number, address: number, role: DeviceRole): Promise<void>;
  unbindGroup(groupId: number): Promise<void>;
  saveGroupConfig(config: Pick<CompoundDeviceConfig, 'entries' | 'subgroups'>): Promise<void>;
  /** Has the controller show itself; gives the place that it reports, when it does. */
  identify(on: boolean): Promise<number | undefined>;
  /**
   * Has all lights that hear this run their effects by the clock of one of them. All addresses are those of the mesh.
   */
  assignFrameSyncMaster(masterId: number, group: number, master: number): Promise<void>;
  configProvisoner(lowAddress: number, highAddress: number): Promise<void>;
  configZoneKeyAddrMapping(slots: readonly ZoneSlot[]): Promise<void>;

  rename(name: string): Promise<void>;
  /** For commands without an operation of their own; a name is only changed by `rename`. */
  sendRawCommand(command: Command, args: readonly number[]): Promise<void>;
  /** Takes the code that `getVerificationCode` gave. */
  resetDevice(code: string): Promise<void>;
  setupAuth(password: string): Promise<void>;
  /** Without a new password the controller has none afterwards. */
  resetAuth(proof: AuthProof, newPassword?: string): Promise<void>;
  /** Waits until somebody presses the controller's button. */
  getVerificationCode(options?: VerificationOptions): Promise<string>;
}

/** The controller's password, or a code that it gave at the press of its button. */
export type AuthProof = { password: string } | { code: string };

export interface VerificationOptions {
  validSeconds?: number;
  /** Ends the wait, for example when the user leaves the page. */
  signal?: AbortSignal;
}

/** A whole effect with the sound that it follows. */
export interface EffectPreset {
  isLightOn: boolean;
  lfx: Lfx;
  soundSource: SoundSourceType;
}

/** A scene that a controller has recorded and keeps itself. */
export interface RecordedScene {
  id: number;
  name: string;
  /** Scenes are listed by it. */
  orderKey: number;
  frameCount: number;
  frameRate: number;
  /** By output port. */
  pixelCounts: number[];
}

export interface ScenePlaylist {
  id: number;
  name: string;
  orderKey: number;
  /** In playing order; a scene that plays three times stands here three times. */
  sceneIds: number[];
}

export interface DeviceStorageInfo {
  kbsOfTotalCapacity: number;
  kbsOfAvailableCapacity: number;
}
