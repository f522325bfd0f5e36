import type { ReactNode } from 'react';
import { messages } from '../../l10n/firstMessages';
import { Button } from '../button/Button';
import { IconPatch } from '../icon/IconPatch';
import { ErrorIcon, type IconComponent } from '../icon/icons';
import styles from './StateView.module.css';

export interface EmptyStateProps {
  icon?: IconComponent;
  /** A picture of your own in place of the icon. */
  picture?: ReactNode;
  title: ReactNode;
  /** What helps. */
  hint?: ReactNode;
  /** The next step, usually a `Button`. */
  action?: ReactNode;
}

/** In the place of a list that has nothing yet: says what belongs here and how to begin. */
export function EmptyState(props: EmptyStateProps) {
  return <StateView {...props} />;
}

/** In the place of what could not be loaded. */
export function FailedState({ onRetry }: { onRetry: () => void }) {
  return (
    <StateView
      role="alert"
      picture={<IconPatch icon={ErrorIcon} tone="danger" />}
      title={messages.couldNotLoad}
      action={<Button onPress={onRetry}>{messages.retry}</Button>}
    />
  );
}

function StateView({
  icon,
  picture = icon && <IconPatch icon={icon} />,
  title,
  hint,
  action,
  role,
}: EmptyStateProps & { role?: 'alert' }) {
  return (
    <div className={styles.view} role={role}>
      {picture !== undefined && <div className={styles.picture}>{picture}</div>}
      <p className={styles.title}>{title}</p>
      {hint !== undefined && <p className={styles.hint}>{hint}</p>}
      {action !== undefined && <div className={styles.action}>{action}</div>}
    </div>
  );
}
