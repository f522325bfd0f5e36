import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { PresetPicker } from './PresetPicker';
import type { PresetsModel } from './PresetsModel';

/** The light shows each choice at once, so it stays in sight above them. */
export const showPresets = (model: PresetsModel, title: string): Promise<void> =>
  showRoundedBottomSheet(
    () => (
      <>
        <SheetTitle>{title}</SheetTitle>
        <PresetPicker model={model} />
      </>
    ),
    { isClear: true },
  );
