/*
 * Two buttons change the scale of the view by a fixed factor; each press starts from the scale at
 * that moment, so that repeated presses add up.
 */
import { observer } from 'mobx-react-lite';
import { RepeatingButton } from '../../../common/button/RepeatingButton';
import { ZoomIcon, ZoomOutIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import type { BoardView } from '../../BoardView';
import styles from './ZoomButtons.module.css';

/** For people who hold the phone in one hand, and can't pinch. */
export const ZoomButtons = observer(({ view }: { view: BoardView }) => (
  <div className={styles.buttons}>
    <RepeatingButton
      label={messages.zoomOut}
      isDisabled={!view.canShrink}
      onPress={() => view.zoomTo(view.scale / STEP)}
    >
      <ZoomOutIcon />
    </RepeatingButton>
    <RepeatingButton
      label={messages.zoomIn}
      isDisabled={!view.canGrow}
      onPress={() => view.zoomTo(view.scale * STEP)}
    >
      <ZoomIcon />
    </RepeatingButton>
  </div>
));

/**
 * Only read when a button is pressed, so it may stand below the component. Growing and shrinking
 * by the same factor cancel out: 1 becomes 1.4, and then 1 again.
 */
const STEP = 1.4;
