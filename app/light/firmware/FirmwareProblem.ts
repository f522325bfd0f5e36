/** Why a light doesn't get its firmware. */
export type FirmwareProblemKind =
  | 'notChecked'
  | 'nothingNew'
  | 'notForThisChip'
  | 'unknownModel'
  | 'notDownloaded'
  | 'damaged'
  | 'noRoom'
  | 'noKey'
  | 'needsWifi'
  | 'needsBluetooth'
  | 'brokenOff'
  | 'refused'
  | 'notBack';

/** The light may have got a part by then. All other problems come before it is told anything. */
export const mayHaveBegun: ReadonlySet<FirmwareProblemKind> = new Set([
  'brokenOff',
  'refused',
  'notBack',
]);

export class FirmwareProblem extends Error {
  override name = 'FirmwareProblem';
  readonly kind: FirmwareProblemKind;

  constructor(kind: FirmwareProblemKind, options?: ErrorOptions) {
    super(kind, options);
    this.kind = kind;
  }
}

/** Has whatever goes wrong with some work told as this problem. */
export async function orProblem<T>(kind: FirmwareProblemKind, work: Promise<T>): Promise<T> {
  try {
    return await work;
  } catch (cause) {
    throw cause instanceof FirmwareProblem ? cause : new FirmwareProblem(kind, { cause });
  }
}
