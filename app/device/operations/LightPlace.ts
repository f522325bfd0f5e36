/** A place inside a light: some of its ports, or a lamp that it leads. Every command carries its own. */
export interface LightPlace {
  /** Port bits; port 1 when absent. */
  ports?: number | undefined;
  /** Address of a sub-device or subgroup to which the leader of a set passes the command on. */
  subDevice?: number | undefined;
  /** The light that shows while a vehicle gives this signal, counted from 0. */
  trigger?: number | undefined;
}

/** Addresses every port. */
export const ALL_PORTS = 255;
