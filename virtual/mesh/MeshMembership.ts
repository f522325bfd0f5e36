/** A light's place in a mesh network, as it keeps it without power. Keys are hexadecimal digits. */
export interface MeshMembership {
  networkKey: string;
  epoch: number;
  address: number;
  deviceKey: string;
  /** By their indexes. */
  applicationKeys: Record<number, string>;
  /** Its own next number. */
  number: number;
  /** The highest number that it has heard from each address. */
  heard: Record<number, number>;
  /** Which key each of its models takes, by the model's number. */
  bound: Record<number, number>;
  /** Groups that it hears. */
  groups: number[];
}

export const keyOf = (digits: string): Uint8Array => Buffer.from(digits, 'hex');
export const digitsOf = (key: Uint8Array): string => Buffer.from(key).toString('hex');
