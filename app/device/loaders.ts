export type LoaderKind = 'blocks' | 'segments';

/** How a controller takes new firmware over the radio. */
export interface Loader {
  kind: LoaderKind;
  /** What it proves itself with. The keys themselves belong to the host. */
  key?: 'firstLoader' | 'secondLoader';
}

const segments = (key?: Loader['key']): Loader => ({ kind: 'segments', ...(key && { key }) });

/** The only processor whose loader takes blocks. */
export const BLOCKS_MCU_TYPE = 6;

/** By the type of the processor. All others take theirs over the network. */
const loaders: Readonly<Record<number, Loader>> = {
  1: segments('firstLoader'),
  2: segments('secondLoader'),
  [BLOCKS_MCU_TYPE]: { kind: 'blocks' },
  9: segments('secondLoader'),
  10: segments(),
};

export function radioLoaderOf(mcuType: number): Loader | undefined {
  return loaders[mcuType];
}
