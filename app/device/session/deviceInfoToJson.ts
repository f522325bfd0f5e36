import { ConnectionCapability, WifiState } from '../enumerations';
import type { Device } from '../records/Device';

/** The device's identity, and the kind of link that it is connected over. */
export function deviceLinkToJson({ code, model, name, linkKind }: Device): Record<string, unknown> {
  return {
    did: code,
    model: model.identifier,
    homeUri: model.homeUri,
    deviceName: name,
    connection: linkKind ? ConnectionCapability.codeOf(linkKind) : -1,
  };
}

/** What the usage log may know of a device; what isn't known is left out. */
export function deviceInfoToJson(device: Device): Record<string, unknown> {
  const { link, config } = device;
  const { systemInfo, networkInfo, version, versionName } = config;
  return {
    ...deviceLinkToJson(device),
    ...(link === 'ready' && { fwVersion: version, fwVersionName: versionName }),
    ...(systemInfo && { mcuList: systemInfo.mcuList.map((mcu) => ({ ...mcu })) }),
    ...(systemInfo?.customCode && { customCode: systemInfo.customCode }),
    ...(networkInfo && {
      networkInfoDto: { ...networkInfo, wifiState: WifiState.codeOf(networkInfo.wifiState) },
    }),
  };
}
