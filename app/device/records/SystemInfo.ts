import {
  counted,
  fixedText,
  hexDigits,
  type Layout,
  mapped,
  member,
  openSequence,
  sequence,
  u8,
  u16,
} from '../../base/layout';
import { DeviceStartupState } from '../enumerations';

/** What a controller says of its processors and of its own settings. */
export interface SystemInfo {
  mcuList: McuInfo[];
  powerOnState: DeviceStartupState;
  /** How the light comes on and goes out. */
  onOffLfxMode: number;
  onOffLfxSpeed: number;
  onOffLfxLength: number;
  isRemoteControlEnabled: boolean;
  /** Whether the light is shown in a picture of the place that it lights. */
  hasPicture: boolean;
  /** Whether its colors can be wired in several orders. */
  hasColorOrder: boolean;
  /** Whether the user may choose that picture. */
  sceneImageFlag: boolean;
  sceneImageId: number;
  /** Twelve hexadecimal digits that tell special firmware apart. */
  customCode: string | undefined;
  /** Whether switching the power off and on several times resets the controller. */
  isPowerResetEnabled: boolean | undefined;
  powerResetCount: number;
}

export interface McuInfo {
  id: number;
  versionCode: number;
  versionName: string;
  mcuType: number;
}

const mcuLayout: Layout<McuInfo> = mapped(
  sequence({ idAndVersion: u16, versionName: fixedText(8), mcuType: u8 }),
  ({ idAndVersion, ...rest }) => ({
    id: idAndVersion >> 12,
    versionCode: idAndVersion & 0xfff,
    ...rest,
  }),
  ({ id, versionCode, ...rest }) => ({ idAndVersion: (id << 12) | versionCode, ...rest }),
);

/** Older controllers tell less. */
type ToldSystemInfo = Pick<SystemInfo, 'mcuList'> & Partial<SystemInfo>;

interface SettingsOnWire {
  powerOnState: DeviceStartupState;
  onOffLfxMode: number;
  onOffLfxSpeed: number;
  onOffLfxLength: number;
  options: number;
  sceneImage: number;
  customCode: string | undefined;
  powerReset: number | undefined;
  powerResetCount: number;
}

const settingsLayout: Layout<Omit<ToldSystemInfo, 'mcuList'>> = mapped(
  openSequence<Partial<SettingsOnWire>>(
    {
      powerOnState: member(DeviceStartupState, 'keepLast'),
      onOffLfxMode: u8,
      onOffLfxSpeed: u8,
      onOffLfxLength: u16,
      options: u8,
      sceneImage: u16,
      customCode: hexDigits(6) as Layout<string | undefined>,
      powerReset: u8 as Layout<number | undefined>,
      powerResetCount: u8,
    },
    () => ({}),
  ),
  ({ options, sceneImage, powerReset, ...rest }) => ({
    ...rest,
    ...(options !== undefined && {
      isRemoteControlEnabled: (options & 1) !== 0,
      hasPicture: (options & 2) !== 0,
      hasColorOrder: (options & 4) !== 0,
    }),
    ...(sceneImage !== undefined && {
      sceneImageFlag: sceneImage >= 0x8000,
      sceneImageId: sceneImage & 0x7fff,
    }),
    ...(powerReset !== undefined && { isPowerResetEnabled: powerReset === 0 }),
  }),
  ({
    isRemoteControlEnabled,
    hasPicture,
    hasColorOrder,
    sceneImageFlag,
    sceneImageId = 0,
    isPowerResetEnabled,
    ...rest
  }) => ({
    ...rest,
    options:
      Number(isRemoteControlEnabled) | (Number(hasPicture) << 1) | (Number(hasColorOrder) << 2),
    sceneImage: (Number(sceneImageFlag) << 15) | sceneImageId,
    powerReset: isPowerResetEnabled === undefined ? undefined : Number(!isPowerResetEnabled),
  }),
);

export const systemInfoLayout: Layout<ToldSystemInfo> = {
  read(reader) {
    const mcuList = counted(mcuLayout).read(reader);
    // Without a processor the rest has no meaning.
    if (mcuList.length === 0) reader.skip(reader.left);
    return { mcuList, ...settingsLayout.read(reader) };
  },
  write(writer, { mcuList, ...settings }) {
    counted(mcuLayout).write(writer, mcuList);
    settingsLayout.write(writer, settings);
  },
};

/** What holds for a controller until it tells otherwise. */
export const defaultSystemInfo = (): SystemInfo => ({
  mcuList: [],
  powerOnState: 'keepLast',
  onOffLfxMode: 1,
  onOffLfxSpeed: 2,
  onOffLfxLength: 150,
  isRemoteControlEnabled: true,
  hasPicture: true,
  hasColorOrder: true,
  sceneImageFlag: false,
  sceneImageId: 0,
  customCode: undefined,
  isPowerResetEnabled: undefined,
  powerResetCount: 5,
});

export function mainMcu({ mcuList = [] }: Partial<SystemInfo> = {}): McuInfo | undefined {
  return mcuList.find(({ id }) => id === 0) ?? mcuList[0];
}

/** Stands for a controller that tells nothing of its processors. */
export function assumedMcu(versionCode: number, versionName: string): McuInfo {
  return { id: 1, versionCode, versionName, mcuType: 0 };
}

/** The processors that the controller has really told of, the main one first. */
export function toldMcus(systemInfo: Partial<SystemInfo> = {}): McuInfo[] {
  const main = mainMcu(systemInfo);
  if (!main || (main.id === 1 && main.mcuType === 0)) return [];
  return [main, ...(systemInfo.mcuList ?? []).filter(({ id }) => id !== 0 && id !== main.id)];
}
