import type { ModalBox } from './ModalBox';

/** Once loaded, this is there at once for everything that asks. */
export const loaded: { ModalBox?: typeof ModalBox } = {};

/** React Aria's dialogs are as much code as the page of a light, which doesn't wait for them. */
export async function loadModalBox(): Promise<typeof ModalBox> {
  loaded.ModalBox ??= (await import('./ModalBox')).ModalBox;
  return loaded.ModalBox;
}
