/*
 * Shows on a card how its item can be reached now. The cases are tried in a fixed order: an update
 * first, then groups, then a missing light, and last the icons for the connections that a light's
 * model has. An earlier case hides the later ones, so moving one changes what users see.
 */
import { observer } from 'mobx-react-lite';
import {
  BluetoothIcon,
  CloudIcon,
  DisconnectedIcon,
  type IconComponent,
  UpdatingIcon,
  WifiIcon,
} from '../../common/icon/icons';
import { ConnectionCapability } from '../../device/enumerations';
import { messages } from '../../l10n/firstMessages';
import type { HomeItem } from './HomeItem';
import styles from './LinkState.module.css';

/**
 * The `Record` type makes the compiler ask for an icon when the enumeration gets a new member.
 */
const icons: Readonly<Record<ConnectionCapability, IconComponent>> = {
  bluetooth: BluetoothIcon,
  bleMesh: BluetoothIcon,
  lan: WifiIcon,
  remote: CloudIcon,
};

/** The ways to a light: those that are open now stand out. */
export const LinkState = observer(({ item }: { item: HomeItem }) => {
  // A running update is shown even while the item is missing. One that is merely needed is not, so
  // that the missing state stays visible.
  const { isUpdating } = item;
  if (isUpdating || (item.needsFirmware && !item.isMissing)) {
    return (
      <span className={styles.state}>
        <UpdatingIcon aria-hidden="true" />
        {isUpdating ? messages.updatingNoEllipsis : messages.update}
      </span>
    );
  }
  // Stands before the check for missing lights: a missing group shows how many were found, such as
  // 0/5, and not the offline text.
  if (item.isGroup) {
    const { devices, isOnline, isMissing } = item;
    const found = devices.filter((device) => device.isOnline);
    // While nobody has been looked for, none found says nothing.
    if (!isOnline && !isMissing) return <span className={styles.state} />;
    // With two of five devices online, an ordinary group reads "2/5" and a mesh group just "5". A
    // built-in one shows no text, but its label still carries both numbers.
    const [count, all] = [found.length, devices.length];
    return (
      <span
        role="img"
        aria-label={messages.connectedOfAll({ count, all })}
        className={styles.state}
        data-connected={count > 0 || undefined}
      >
        {!item.isBuiltIn && (item.isMeshGroup ? all : <Counted count={count} all={all} />)}
      </span>
    );
  }
  if (item.isMissing) {
    return (
      <span className={styles.state}>
        <DisconnectedIcon aria-hidden="true" />
        {messages.offline}
      </span>
    );
  }
  // Filtering the enumeration, not the model's list, gives the icons the same order on every card.
  const { onlineKinds } = item;
  return (
    <span className={`${styles.state} ${styles.ways}`} aria-hidden="true">
      {ConnectionCapability.members
        .filter((kind) => item.model.connection.includes(kind))
        .map((kind) => {
          const Icon = icons[kind];
          return <Icon key={kind} data-closed={!onlineKinds.has(kind) || undefined} />;
        })}
    </span>
  );
});

const Counted = ({ count, all }: { count: number; all: number }) => (
  <span>
    <span className={styles.count}>{count}</span>/{all}
  </span>
);
