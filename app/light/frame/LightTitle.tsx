/*
 * Draws the heading of a light's page: its name, and beside it either a badge for the link in use
 * or, when a group lacks some of its members, a pressable list of those. The choice is made anew
 * whenever the observed light changes, and the code behind the press is loaded only when somebody
 * presses.
 */
import { observer } from 'mobx-react-lite';
import { PressableArea } from '../../common/button/PressableArea';
import { withCode } from '../../common/code/withCode';
import { DisconnectedIcon } from '../../common/icon/icons';
import { Spinner } from '../../common/waiting/Spinner';
import type { Device } from '../../device/records/Device';
import { messages } from '../../l10n/lightMessages';
import { shortListText } from '../../l10n/listText';
import type { Light } from '../Light';
import { shownName } from '../shownName';
import styles from './LightTitle.module.css';
import { linkLook } from './linkLook';

const loadMembers = () => import('./showMembers');

/** The name of a light, and how it is reached: over which of several ways, or which part of a group. */
export const LightTitle = observer(({ light }: { light: Light }) => {
  const { name, devices, absent, controller } = light;
  // A light with a single device keeps the plain title even while that device is absent: there is
  // nobody to tell it apart from.
  if (absent.length > 0 && devices.length > 1) return <MissingMembers light={light} />;
  return (
    <span className={styles.title}>
      <span className={styles.name}>{name}</span>
      {controller && light.model.connection.length > 1 && <LinkBadge device={controller.device} />}
    </span>
  );
});

export const LinkBadge = observer(({ device }: { device: Device }) => {
  // The capital letter matters: JSX would take a lowercase name for an HTML tag.
  const { icon: Icon, label } = linkLook(device);
  return (
    <span role="img" aria-label={messages[label]} className={styles.badge}>
      <Icon aria-hidden="true" />
    </span>
  );
});

/** Names who doesn't hear what is changed now. */
const MissingMembers = observer(({ light }: { light: Light }) => {
  const { name, absent } = light;
  // One member is enough to end the spinner: with two connecting and one offline, the offline icon
  // stands for all three.
  const areComing = absent.every(({ isOnline, needsFirmware }) => isOnline && !needsFirmware);
  return (
    <PressableArea
      className={styles.title}
      onPress={() => void withCode(loadMembers, ({ showMembers }) => showMembers(light))}
    >
      <span className={styles.name}>{name}</span>
      <span className={`${styles.badge} ${styles.missing}`}>
        {areComing ? (
          <span role="img" aria-label={messages.connecting}>
            <Spinner size={12} />
          </span>
        ) : (
          <DisconnectedIcon role="img" aria-label={messages.offline} />
        )}
        <span>{shortListText(absent.map(shownName))}</span>
      </span>
    </PressableArea>
  );
});
