/*
 * Draws the steps of making a group as a list and marks how far the user is. `step` counts from 0:
 * at 1, the first two marks are reached and the second is the current one. The `undefined` leaves
 * the attribute out for later steps.
 */
import { GroupIcon, type IconComponent, LightIcon, TextIcon } from '../../common/icon/icons';
import { messages, type TextKey } from '../../l10n/messages';
import styles from './StepMarks.module.css';

const marks: readonly { icon: IconComponent; label: TextKey }[] = [
  { icon: TextIcon, label: 'deviceName' },
  { icon: LightIcon, label: 'deviceCategory' },
  { icon: GroupIcon, label: 'deviceList' },
];

/** How far the user has come. */
export function StepMarks({ step }: { step: number }) {
  return (
    <ol className={styles.steps}>
      {marks.map(({ icon: Icon, label }, index) => (
        <li
          key={label}
          data-reached={index <= step || undefined}
          {...(index === step && { 'aria-current': 'step' })}
        >
          <span className={styles.icon} aria-hidden="true">
            <Icon />
          </span>
          {messages[label]}
        </li>
      ))}
    </ol>
  );
}
