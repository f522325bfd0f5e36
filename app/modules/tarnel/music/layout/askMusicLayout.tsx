/*
 * Asks for the music layout in a bottom sheet, with the same fields and model as the settings
 * page. The promise of askMusicLayout waits on the sheet and tells nothing about whether a layout
 * was saved.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../../common/button/Button';
import { SheetTitle } from '../../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../../common/sheet/showSheet';
import { messages } from '../../../../l10n/messages';
import type { Light } from '../../../../light/Light';
import { useModel } from '../../../../shell/pages/useModel';
import styles from './askMusicLayout.module.css';
import { LayoutFields } from './LayoutFields';
import { MusicLayoutModel } from './MusicLayoutModel';

/** Before people make up what a light does with music, it has to know how its pixels lie. */
export async function askMusicLayout(light: Light): Promise<void> {
  await showRoundedBottomSheet((close) => <LayoutSheet light={light} onDone={close} />);
}

const LayoutSheet = observer(({ light, onDone }: { light: Light; onDone: () => void }) => {
  const model = useModel(() => new MusicLayoutModel(light));
  const confirm = async () => {
    // An unchanged layout closes the sheet without sending anything, so people can simply accept
    // what is shown. After a change, the sheet closes only once save gives true, and stays open
    // otherwise.
    if (!model.hasChanges || (await model.save())) onDone();
  };
  return (
    <div className={styles.sheet}>
      <SheetTitle subtitle={messages.canBeModifiedLaterInSettings}>
        {messages.musicLayout}
      </SheetTitle>
      <LayoutFields model={model} />
      <Button onPress={() => void confirm()}>{messages.ok}</Button>
    </div>
  );
});
