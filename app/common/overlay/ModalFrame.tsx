import { type ComponentType, useEffect, useState } from 'react';
import { withCode } from '../code/withCode';
import type { ModalBoxProps } from './ModalBox';
import { useShownModal } from './openModal';

let Box: ComponentType<ModalBoxProps> | undefined;

/** React Aria's dialogs are as much code as the page of a light, which doesn't wait for them. */
export async function loadModalBox(): Promise<ComponentType<ModalBoxProps>> {
  Box ??= (await import('./ModalBox')).ModalBox;
  return Box;
}

/** The scrim, the focus and the leaving of everything that asks; how it looks is its caller's. */
export function ModalFrame(props: ModalBoxProps) {
  const { modal, remove } = useShownModal();
  const [Shown, show] = useState(() => Box);
  useEffect(() => {
    if (Shown) return;
    const getBox = async () => {
      const loaded = await withCode(loadModalBox, async (box) => box);
      if (loaded) return show(() => loaded);
      // Nobody can answer what isn't seen.
      modal.close();
      remove();
    };
    void getBox();
  }, [Shown, modal, remove]);
  return Shown && <Shown {...props} />;
}
