import { ByteReader } from '../../base/ByteReader';
import { logWarn } from '../../shell/log';
import { DeviceVCT } from '../enumerations';
import { type ConfigItem, joinReport, splitReport } from './ConfigItem';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { findLightDriverTypeParam, noLightDriver } from './LightDriverTypeParam';
import { defaultLightsConfig } from './LightsConfigData';
import type { ReportedConfig } from './ReportedConfig';
import type { ReportForm, ReportSource } from './ReportForm';
import { type ItemForm, reportItems } from './reportItems';
import { mainMcu } from './SystemInfo';
import { defaultTarnelDetails } from './TarnelDetails';

/** Reports of typed items, which most controllers send. */
export function itemReport(form: ItemForm): ReportForm {
  const assume = (source: ReportSource) => assumedConfig(form, source);
  return {
    assume,
    read: (answer, source) => readItems(answer, form, source),
    write: (config) =>
      joinReport(
        DeviceVCT.members.flatMap((type) =>
          (reportItems[type]?.write(config, form) ?? []).map((data) => ({
            type,
            data: Uint8Array.from(data),
          })),
        ),
      ),
  };
}

function assumedConfig(form: ItemForm, { lastDriver = 1 }: ReportSource): DeviceConfigData {
  const config = defaultDeviceConfig();
  if (form === 'remoteControl') {
    return { ...config, remoteControl: { zoneSlots: [], provisioner: undefined } };
  }
  if (form !== 'tarnel') return config;
  const lightsDriverType = findLightDriverTypeParam(lastDriver, noLightDriver);
  const lights = { ...defaultLightsConfig(), lightsDriverType };
  return { ...config, version: 300, ports: new Map([[1, lights]]), tarnel: defaultTarnelDetails() };
}

function readItems(answer: Uint8Array, form: ItemForm, { model }: ReportSource): ReportedConfig {
  const items = splitReport(answer);
  if (!items) return { ports: new Map() };
  const config: ReportedConfig = {
    ports: new Map(),
    // Each is an item of its own: without any, there are none.
    timingTasks: [],
    ...(form === 'tarnel' && { tarnel: {} }),
  };
  // The lights come before what is added to them, whatever order the controller chose.
  for (const { type, data } of items.toSorted(byType)) {
    try {
      reportItems[type]?.read({ config, form, model }, new ByteReader(data));
    } catch (error) {
      logWarn('Report', `${DeviceVCT.textOf(type)} left out: ${error}`);
    }
  }
  if (form !== 'tarnel') settleVersion(config);
  return config;
}

const byType = (one: ConfigItem, other: ConfigItem) =>
  DeviceVCT.codeOf(one.type) - DeviceVCT.codeOf(other.type);

/** Controllers with several processors have the version of their main one. */
function settleVersion(config: ReportedConfig): void {
  const { version = 1, versionName = 'V1.0.0' } = config;
  config.systemInfo ??= { mcuList: [{ id: 1, versionCode: version, versionName, mcuType: 0 }] };
  const mcu = mainMcu(config.systemInfo);
  config.version = mcu?.versionCode ?? version;
  config.versionName = mcu?.versionName || versionName;
}
