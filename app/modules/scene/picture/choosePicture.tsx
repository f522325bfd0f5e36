/*
 * Opens a bottom sheet with a row of scene pictures, each drawn by its own SceneView for the same
 * light. The one in use is marked and scrolled to the middle; the others have a button that closes
 * the sheet with that picture as the answer, while the button in the header closes it without one.
 * Pictures are compared by identity, so `shown` has to be the very object in the list to be
 * marked.
 */
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { CloseIcon } from '../../../common/icon/icons';
import type { Asked } from '../../../common/overlay/openModal';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import styles from './choosePicture.module.css';
import type { ScenePicture } from './ScenePicture';
import { SceneView } from './SceneView';

/** Asks for another place than the shown one: each with the light in it, as it is now. */
export const choosePicture = (
  light: Light,
  pictures: readonly ScenePicture[],
  shown: ScenePicture,
): Asked<ScenePicture> =>
  showRoundedBottomSheet<ScenePicture>((close) => (
    <>
      <div className={styles.header}>
        <SheetTitle>{messages.changeScene}</SheetTitle>
        <IconButton label={messages.close} className={styles.close} onPress={() => close()}>
          <CloseIcon />
        </IconButton>
      </div>
      <ul className={styles.pictures}>
        {pictures.map((picture) => (
          <li key={picture.imageId} ref={picture === shown ? bringToMiddle : undefined}>
            <SceneView light={light} picture={picture} className={styles.picture} />
            <div className={styles.texts} data-scheme="dark">
              <p>{picture.title()}</p>
              {picture === shown ? (
                <span className={styles.inUse}>{messages.inUse}</span>
              ) : (
                <Button
                  kind="secondary"
                  isCompact
                  className={styles.use}
                  label={messages.labelWithValue(messages.use, picture.title())}
                  onPress={() => close(picture)}
                >
                  {messages.use}
                </Button>
              )}
            </div>
          </li>
        ))}
      </ul>
    </>
  ));

/**
 * Serves as the ref of the shown card, so React calls it when the card is mounted, and with null
 * when it goes; then there is no row and nothing happens.
 */
function bringToMiddle(card: HTMLLIElement | null): void {
  const row = card?.parentElement;
  // Half of the room beside the card goes to its left: a card 300 wide at an offset of 640, in a
  // row 400 wide, gives 640 - 50 = 590.
  if (row) row.scrollLeft = card.offsetLeft - (row.clientWidth - card.offsetWidth) / 2;
}
