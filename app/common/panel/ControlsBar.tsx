import { type ReactNode, useEffect, useRef } from 'react';
import { messages } from '../../l10n/messages';
import { IconButton } from '../button/IconButton';
import { PressableArea } from '../button/PressableArea';
import { CloseIcon, type IconComponent } from '../icon/icons';
import styles from './ControlsBar.module.css';

export interface BarControl<Name extends string> {
  name: Name;
  label: string;
  icon: IconComponent;
  /** The value in short, under the icon. */
  summary?: string;
  isDisabled?: boolean;
  /** The slider, selector or the like that opens in place of the bar. */
  control: ReactNode;
}

export interface ControlsBarProps<Name extends string> {
  controls: readonly BarControl<Name>[];
  /** The page holds which control is open, so that it can close it. */
  open: Name | undefined;
  onOpenChange: (name: Name | undefined) => void;
}

/** Many controls in the height of one: each opens in place and gives way to the others again. */
export function ControlsBar<Name extends string>({
  controls,
  open,
  onOpenChange,
}: ControlsBarProps<Name>) {
  const bar = useRef<HTMLDivElement>(null);
  const last = useRef(open);
  const opened = controls.find(({ name }) => name === open);

  // The button that had the focus has gone: keyboards go on with what stands in its place.
  useEffect(() => {
    const closed = last.current;
    last.current = open;
    if (closed === open || document.activeElement !== document.body) return;
    const heir = open ? 'input, button' : `[data-control="${closed}"] button`;
    bar.current?.querySelector<HTMLElement>(heir)?.focus({ preventScroll: true });
  }, [open]);

  return (
    <div ref={bar} className={styles.bar}>
      {opened ? (
        <div key={opened.name} className={styles.opened}>
          <div className={styles.control}>{opened.control}</div>
          <IconButton label={messages.close} onPress={() => onOpenChange(undefined)}>
            <CloseIcon />
          </IconButton>
        </div>
      ) : (
        controls.map(({ name, label, icon: Icon, summary, isDisabled = false }) => (
          <div key={name} data-control={name} className={styles.place}>
            <PressableArea
              label={summary === undefined ? label : `${label}, ${summary}`}
              isDisabled={isDisabled}
              className={styles.button}
              onPress={() => onOpenChange(name)}
            >
              <Icon />
              {summary !== undefined && <span className={styles.summary}>{summary}</span>}
            </PressableArea>
          </div>
        ))
      )}
    </div>
  );
}
