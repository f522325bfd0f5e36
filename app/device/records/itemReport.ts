import { ByteReader } from '../../base/ByteReader';
import { logWarn } from '../../base/log';
import { DeviceVCT } from '../enumerations';
import { type ConfigItem, joinReport, splitReport } from './ConfigItem';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import type { ReportedConfig } from './ReportedConfig';
import type { ReportForm, ReportSource } from './ReportForm';
import { type ReportItems, reportItems } from './reportItems';
import { assumedMcu, mainMcu } from './SystemInfo';

export interface ItemReportForm {
  /** Items that the family fills in a way of its own. */
  readonly items?: ReportItems;
  /** What is assumed of a controller beside what is assumed of all. */
  readonly assume?: (source: ReportSource) => Partial<DeviceConfigData>;
  /** What a report begins with, before any item is read. */
  readonly begin?: () => Partial<ReportedConfig>;
  /** What only all items together tell. */
  readonly settle?: (config: ReportedConfig) => void;
}

/** Reports of typed items, which most controllers send. */
export function itemReport({
  items: own,
  assume,
  begin,
  settle = settleVersion,
}: ItemReportForm = {}): ReportForm {
  const items: ReportItems = { ...reportItems, ...own };
  return {
    assume: (source) => ({ ...defaultDeviceConfig(), ...assume?.(source) }),
    read(answer, { model }) {
      const told = splitReport(answer);
      if (!told) return { ports: new Map() };
      // Each timer is an item of its own: without any, there are none.
      const config: ReportedConfig = {
        ports: new Map(),
        timingTasks: [],
        unreadTimers: [],
        ...begin?.(),
      };
      // The lights come before what is added to them, whatever order the controller chose.
      for (const { type, data } of told.toSorted(byType)) {
        try {
          items[type]?.read({ config, model }, new ByteReader(data));
        } catch (error) {
          config.hasGaps = true;
          logWarn('Report', `${DeviceVCT.textOf(type)} left out: ${error}`);
        }
      }
      settle(config);
      return config;
    },
    write: (config) =>
      joinReport(
        DeviceVCT.members.flatMap((type) =>
          (items[type]?.write(config) ?? []).map((data) => ({ type, data: Uint8Array.from(data) })),
        ),
      ),
  };
}

const byType = (one: ConfigItem, other: ConfigItem) =>
  DeviceVCT.codeOf(one.type) - DeviceVCT.codeOf(other.type);

/** Controllers with several processors have the version of their main one. */
export function settleVersion(config: ReportedConfig): void {
  const { version = 1, versionName = 'V1.0.0' } = config;
  config.systemInfo ??= { mcuList: [assumedMcu(version, versionName)] };
  const mcu = mainMcu(config.systemInfo);
  config.version = mcu?.versionCode ?? version;
  config.versionName = mcu?.versionName || versionName;
}
