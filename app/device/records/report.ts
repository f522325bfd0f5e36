import { ByteReader } from '../../base/ByteReader';
import { logWarn } from '../../shell/log';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { channelProtocolOf } from '../command/channelProtocols';
import { DeviceVCT } from '../enumerations';
import { type ConfigItem, joinReport, splitReport } from './ConfigItem';
import { decodeChannelReport } from './channelReport';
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

const formOf = ({ homeUri }: DeviceModel) => formsByHome[homeUri] ?? 'common';

/** The record of a controller that has not reported yet. */
export function assumedConfig({ model, lastDriver = 1 }: ReportSource): DeviceConfigData {
  const form = formOf(model);
  const portCount = channelProtocolOf(model)?.channelCount ?? 1;
  const config = defaultDeviceConfig(form === 'legacy' ? LEGACY_PORT_COUNT : portCount);
  if (form === 'remoteControl') {
    return { ...config, remoteControl: { zoneSlots: [], provisioner: undefined } };
  }
  if (form !== 'tarnel') return config;
  const lightsDriverType = findLightDriverTypeParam(lastDriver, noLightDriver);
  const lights = { ...defaultLightsConfig(), lightsDriverType };
  return { ...config, version: 300, ports: new Map([[1, lights]]), tarnel: defaultTarnelDetails() };
}

/**
 * The record of a controller from its answer to `getCompositionData`. A part that can't be read
 * is left out and logged.
 */
export function decodeReport(
  answer: Uint8Array | undefined,
  source: ReportSource,
): DeviceConfigData {
  const channelProtocol = channelProtocolOf(source.model);
  if (channelProtocol && answer) return decodeChannelReport(answer, channelProtocol);
  const assumed = assumedConfig(source);
  const form = formOf(source.model);
  if (form === 'legacy') return answer?.length ? decodeLegacyReport(answer) : assumed;
  const items = splitReport(answer);
  if (!items) return assumed;

  // Only tarnel controllers are sure to have a port that they don't speak of.
  const config =
    form === 'tarnel' ? assumed : { ...assumed, ports: new Map(), versionName: 'V1.0.0' };
  // The lights come before what is added to them, whatever order the controller chose.
  for (const { type, data } of items.toSorted(byType)) {
    try {
      reportItems[type]?.read({ config, form, model: source.model }, new ByteReader(data));
    } catch (error) {
      logWarn('Report', `${DeviceVCT.textOf(type)} left out: ${error}`);
    }
  }
  if (form !== 'tarnel') settleVersion(config);
  return config;
}

/** The answer with which a controller of the model would report the record. */
export function encodeReport(config: DeviceConfigData, model: DeviceModel): Uint8Array {
  const form = formOf(model);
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

/** Controllers with several processors have the version of their main one. */
function settleVersion(config: DeviceConfigData): void {
  config.systemInfo ??= systemInfoOf(config.version, config.versionName);
  const mcu = mainMcu(config.systemInfo);
  if (!mcu) return;
  config.version = mcu.versionCode;
  config.versionName = mcu.versionName || config.versionName;
}
