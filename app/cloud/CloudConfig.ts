import type { Settings } from '../platform/Settings';

/** Where the cloud is and how the app shows that it may talk to it. The secret key is the host's. */
export interface CloudConfig {
  /** Base address of the cloud's account endpoints, without a slash at its end. */
  address: string;
  /** Base address of the endpoints that belong to this product. */
  productAddress: string;
  accessKey: string;
  /** The words that a signature begins with. */
  signatureWords: string;
  /** What a password is mixed with before its digest is sent. */
  passwordSalt: string;
  passwordMask: number;
  usageLog?: { address: string; publicKey: string };
}

const PRODUCT_PATH = '/corvalo';
const USAGE_LOG_PATH = '/els/v1';

/** Gives nothing when the settings name no cloud: the app then works locally. */
export function readCloudConfig(settings: Settings): CloudConfig | undefined {
  const address = settings.cloudAddress?.trim().replace(/\/+$/, '');
  const accessKey = settings.cloudAccessKey;
  if (!address || !accessKey) return undefined;
  const { usageLogPublicKey: publicKey, usageLogAddress } = settings;
  return {
    address,
    productAddress: address + PRODUCT_PATH,
    accessKey,
    signatureWords: settings.cloudSignatureWords ?? '',
    passwordSalt: settings.cloudPasswordSalt ?? '',
    passwordMask: Number(settings.cloudPasswordMask ?? 0) & 0xff,
    ...(publicKey
      ? { usageLog: { address: usageLogAddress || address + USAGE_LOG_PATH, publicKey } }
      : {}),
  };
}
