import { useEffect, useState } from 'react';
import { withCode } from '../code/withCode';
import { loaded, loadModalBox } from './loadModalBox';
import type { ModalBoxProps } from './ModalBox';
import { useShownModal } from './openModal';

/** The scrim, the focus and the leaving of everything that asks; how it looks is its caller's. */
export function ModalFrame(props: ModalBoxProps) {
  const { modal, remove } = useShownModal();
  const [Box, setBox] = useState(() => loaded.ModalBox);
  useEffect(() => {
    if (Box) return;
    const getBox = async () => {
      const box = await withCode(loadModalBox, async (code) => code);
      if (box) return setBox(() => box);
      // Nobody can answer what isn't seen.
      modal.close();
      remove();
    };
    void getBox();
  }, [Box, modal, remove]);
  return Box && <Box {...props} />;
}
