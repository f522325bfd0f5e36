import { ByteReader } from '../../base/ByteReader';
import { logWarn } from '../../shell/log';
import { DeviceVCT } from '../enumerations';
import { type ConfigItem, joinReport, splitReport } from './ConfigItem';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { findLightDriverTypeParam, noLightDriver } from './LightDriverTypeParam';
import { defaultLightsConfig } from './LightsConfigData';
import type { ReportForm, ReportSource } from './ReportForm';
import { type ItemForm, reportItems } from './reportItems';
import { mainMcu, systemInfoOf } from './SystemInfo';
import { defaultTarnelDetails } from './TarnelDetails';

/** Reports of typed items, which most controllers send. */
export function itemReport(form: ItemForm): ReportForm {
  const assume = (source: ReportSource) => assumedConfig(form, source);
  return {
    assume,
    read: (answer, source) => readItems(answer, form, assume(source), source),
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

function readItems(
  answer: Uint8Array,
  form: ItemForm,
  assumed: DeviceConfigData,
  { model }: ReportSource,
): DeviceConfigData {
  const items = splitReport(answer);
  if (!items) return assumed;
  // Only tarnel controllers are sure to have a port that they don't speak of.
  const config =
    form === 'tarnel' ? assumed : { ...assumed, ports: new Map(), versionName: 'V1.0.0' };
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
function settleVersion(config: DeviceConfigData): void {
  config.systemInfo ??= systemInfoOf(config.version, config.versionName);
  const mcu = mainMcu(config.systemInfo);
  if (!mcu) return;
  config.version = mcu.versionCode;
  config.versionName = mcu.versionName || config.versionName;
}
