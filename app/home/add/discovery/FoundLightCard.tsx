/*
 * Renders one found light as a row of the search results. Pressing the row calls onOpen; its
 * children are a status region and, until the light is added, a button that calls onAdd. The
 * component keeps no state of its own: the progress of adding comes in as props, while name,
 * model, on state and reachability are read from the target inside the observer, so observable
 * changes to them redraw the row.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { AddIcon, CheckIcon } from '../../../common/icon/icons';
import { HiddenText } from '../../../common/text/HiddenText';
import { controllersOf, type DeviceTarget } from '../../../device/session/DeviceTarget';
import { messages } from '../../../l10n/messages';
import { shownTarget } from '../../../light/connect/shownTarget';
import { lightOf } from '../../../light/lightOf';
import { LightRow } from '../../../light/list/LightRow';
import styles from './FoundLightCard.module.css';

export interface FoundLightCardProps {
  target: DeviceTarget;
  /**
   * Wins over onAdd: once true, the check mark takes the place of the button.
   */
  isAdded: boolean;
  /**
   * Makes the button pending and adds a hidden text for screen readers; the row itself can still
   * be pressed.
   */
  isBeingAdded: boolean;
  onOpen: () => void;
  /** Adds it without leaving the list; absent where one light is to be chosen. */
  onAdd?: (() => void) | undefined;
}

/** A tap adds the light and opens its page; the button beside it only adds it. */
export const FoundLightCard = observer(
  ({ target, isAdded, isBeingAdded, onOpen, onAdd }: FoundLightCardProps) => {
    // A target can stand for several controllers. The row counts as missing only if none of their
    // devices can be reached, so one that answers is enough.
    const { id, name, model } = shownTarget(target);
    // The status element is there even while it is empty, because screen readers announce a change
    // inside an existing live region more reliably than a region that arrives with its text.
    return (
      <LightRow
        id={id}
        name={name}
        model={model}
        isLightOn={lightOf(target).isOn}
        isMissing={controllersOf(target).every(({ device }) => device.reachable.size === 0)}
        onPress={onOpen}
      >
        <span role="status" className={styles.news}>
          {isBeingAdded && <HiddenText>{messages.addingDevice}</HiddenText>}
          {isAdded && (
            <span className={styles.added}>
              <CheckIcon aria-hidden="true" />
              <HiddenText>{messages.lightAdded(name)}</HiddenText>
            </span>
          )}
        </span>
        {!isAdded && onAdd && (
          <IconButton
            label={messages.addLight(name)}
            className={styles.add}
            isPending={isBeingAdded}
            onPress={onAdd}
          >
            <AddIcon />
          </IconButton>
        )}
      </LightRow>
    );
  },
);
