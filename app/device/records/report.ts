import { ByteReader } from '../../base/ByteReader';
import { logWarn } from '../../shell/log';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { DeviceVCT } from '../enumerations';
import { type ConfigItem, joinReport, splitReport } from './ConfigItem';
import { type DeviceConfigData, defaultDeviceConfig } from './DeviceConfigData';
import { findLightDriverTypeParam, noLightDriver } from './LightDriverTypeParam';
import { defaultLightsConfig } from './LightsConfigData';
import { decodeLegacyReport, encodeLegacyReport, LEGACY_PORT_COUNT } from './legacyReport';
import { type ReportForm, reportItems } from './reportItems';
import { mainMcu, systemInfoOf } from './SystemInfo';
import { defaultTarnelDetails } from './TarnelDetails';

/** What the app knows of a controller besides its report. */
export interface ReportSource {
  readonly model: DeviceModel;
  /** Id of the light driver that a tarnel controller last reported. */
  readonly lastDriver?: number | undefined;
}

const formsByHome: Readonly<Record<string, ReportForm | 'legacy'>> = {
  '/quillet': 'legacy',
  '/tarnel': 'tarnel',
  '/device/ble_mesh_rc': 'remoteControl',
};

/**
 * The record of a controller, from its answer to `getCompositionData`; without an answer, what is
 * assumed of its model. A part that can't be read is left out and logged.
 */
export function decodeReport(
  answer: Uint8Array | undefined,
  source: ReportSource,
): DeviceConfigData {
  const form = formsByHome[source.model.homeUri] ?? 'common';
  if (form === 'legacy') {
    return answer?.length ? decodeLegacyReport(answer) : defaultDeviceConfig(LEGACY_PORT_COUNT);
  }
  const items = splitReport(answer);
  const config = items && form !== 'tarnel' ? emptyConfig() : assumedConfig(form, source);
  if (!items) return config;

  const draft = { config, form, model: source.model, driver: undefined };
  // The lights come before what is added to them, whatever order the controller chose.
  for (const { type, data } of items.toSorted(byType)) {
    try {
      reportItems[type]?.read(draft, new ByteReader(data));
    } catch (error) {
      logWarn('Report', `${DeviceVCT.textOf(type)} left out: ${error}`);
    }
  }
  if (form !== 'tarnel') settleVersion(config);
  return config;
}

/** The answer with which a controller of the model would report the record. */
export function encodeReport(config: DeviceConfigData, model: DeviceModel): Uint8Array {
  const form = formsByHome[model.homeUri] ?? 'common';
  if (form === 'legacy') return Uint8Array.from(encodeLegacyReport(config));
  return joinReport(
    DeviceVCT.members.flatMap((type) =>
      (reportItems[type]?.write(config, form) ?? []).map((data) => ({
        type,
        data: Uint8Array.from(data),
      })),
    ),
  );
}

const byType = (one: ConfigItem, other: ConfigItem) =>
  DeviceVCT.codeOf(one.type) - DeviceVCT.codeOf(other.type);

function emptyConfig(): DeviceConfigData {
  return { ...defaultDeviceConfig(0), versionName: 'V1.0.0' };
}

function assumedConfig(form: ReportForm, { lastDriver = 1 }: ReportSource): DeviceConfigData {
  const config = defaultDeviceConfig();
  if (form !== 'tarnel') return config;
  const lightsDriverType = findLightDriverTypeParam(lastDriver, noLightDriver);
  const lights = { ...defaultLightsConfig(), lightsDriverType };
  return { ...config, version: 300, ports: new Map([[1, lights]]), tarnel: defaultTarnelDetails() };
}

/** Controllers with several processors have the version of their main one. */
function settleVersion(config: DeviceConfigData): void {
  config.systemInfo ??= systemInfoOf(config.version, config.versionName);
  const mcu = mainMcu(config.systemInfo);
  if (!mcu) return;
  config.version = mcu.versionCode;
  config.versionName = mcu.versionName || config.versionName;
}
