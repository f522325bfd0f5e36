import { enumeration, type MemberOf } from '../../base/enumeration';

/** Every instruction that a controller takes, with its code on the wire. */
export const Command = enumeration('Command', {
  verify: 1,
  getCompositionData: 2,
  rename: 3,
  configNetwork: 4,
  heartbeat: 5,
  getStorageInfo: 6,
  formattingDisk: 7,
  setOnOffLfx: 8,
  toggleRemoteControl: 9,
  setWhiteLightCoexistWithRGB: 10,
  setStartupState: 11,
  setFunToggleSwitch: 12,
  toggleSceneImage: 13,
  updatePriFirmware: 17,
  setupAuth: 19,
  resetAuth: 21,
  getVerificationCode: 20,
  resetDevice: 22,
  configResetDeviceArgs: 23,
  switchOperatingMode: 32,
  getArtNetConfig: 33,
  setArtNetConfig: 34,
  configProvisoner: 35,
  configZoneKeyAddrMapping: 36,
  getMeshNodeUnicastAddress: 38,
  saveTimingTask: 48,
  removeTimingTask: 49,
  configTrigger: 54,
  turnOnOff: 80,
  setBrightness: 81,
  setSolidColor: 82,
  setLfxMode: 83,
  setLfxSpeed: 84,
  setLfxPixelCount: 85,
  setLfxDir: 86,
  setLfxColor: 87,
  setLfxLoopMode: 88,
  setSoundSource: 89,
  setSensitivity: 90,
  sendSpectrum: 91,
  saveFavoriteEffectList: 92,
  playPauseLfx: 93,
  resetLfx: 94,
  setLfxColorTemp: 96,
  setSolidColorTemp: 97,
  saveDiyLfx: 99,
  setLightsDriverType: 106,
  setLedColorChannelOrder: 107,
  detectLedColorChannel: 108,
  favoriteLfx: 109,
  updateFavoriteLfxList: 110,
  addRecScene: 112,
  renameRecScene: 113,
  getRecSceneList: 114,
  removeRecScene: 115,
  previewRecScene: 116,
  addPlaylist: 117,
  updatePlaylist: 118,
  getPlaylistList: 119,
  playPlaylist: 120,
  removePlaylist: 121,
  setLedPanelLayout: 126,
  setMusicType: 127,
  addStripMusicSegment: 128,
  delStripMusicSegment: 129,
  updateStripMusicSegment: 130,
  setMatrixMusicMode: 132,
  setMatrixMusicDotColor: 133,
  setMatrixMusicColColorType: 134,
  setMatrixMusicColColor: 135,
  setMatrixMusicColGradientColor: 136,
  setLfxGradient: 144,
  configWelcomeLights: 145,
  getNetworkInfo: 146,
  identify: 192,
  bindGroup: 193,
  unbindGroup: 194,
  subscribeSubgroup: 195,
  opUnsubscribeSubgroup: 196,
  saveGroupConfig: 197,
  assignFrameSyncMaster: 199,
  toggleMasterSlaveHeartbeat: 200,
});
export type Command = MemberOf<typeof Command> | ChannelCommand;

/** Only controllers of the first generations know these, under numbers of their own. */
export type ChannelCommand =
  | 'storeScene'
  | 'recallScene'
  | 'loopScenes'
  | 'copyChannel'
  | 'configWallLight'
  | 'previewTrigger'
  | 'endTriggerPreview'
  | 'saveTrigger'
  | 'playOwnEffect';

/** Codes that a controller family expects in place of the usual ones. */
export type CommandCodes = Readonly<Partial<Record<Command, number>>>;

/** Undefined for what such a controller doesn't know. */
export function commandCode(command: Command, codes: CommandCodes = {}): number | undefined {
  return codes[command] ?? (Command.isMember(command) ? Command.codeOf(command) : undefined);
}

/** Meant for a group's leader itself, which passes everything else on to its members. */
const groupManagementCommands: ReadonlySet<Command> = new Set<Command>([
  'verify',
  'rename',
  'setupAuth',
  'resetAuth',
  'getVerificationCode',
  'identify',
  'bindGroup',
  'unbindGroup',
  'subscribeSubgroup',
  'opUnsubscribeSubgroup',
  'saveGroupConfig',
]);

export function isGroupManagementCommand(command: Command): boolean {
  return groupManagementCommands.has(command);
}

/** The arguments of these hold a password of the device or of the Wi-Fi network. */
const secretArguments: ReadonlySet<Command> = new Set<Command>([
  'setupAuth',
  'resetAuth',
  'resetDevice',
  'configNetwork',
]);

/**
 * Replies to these hold the device's password, a code that stands for it, or its key in the mesh. All of these keys
 * are hidden in the same way: from one of them, the others could be read in the log.
 */
const secretReplies: ReadonlySet<Command> = new Set<Command>([
  'verify',
  'getVerificationCode',
  'getMeshNodeUnicastAddress',
]);

export function hasSecretArguments(command: Command): boolean {
  return secretArguments.has(command);
}

export function hasSecretReply(command: Command): boolean {
  return secretReplies.has(command);
}

/** Heard twice, they do the same as once, so that they can be sent again when no answer comes. */
const repeatableCommands: ReadonlySet<Command> = new Set<Command>([
  'verify',
  'rename',
  'getCompositionData',
  'getStorageInfo',
  'getArtNetConfig',
  'getRecSceneList',
  'getPlaylistList',
  'getNetworkInfo',
]);

export function isRepeatable(command: Command): boolean {
  return repeatableCommands.has(command);
}
