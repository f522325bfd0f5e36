/*
 * Lays out one page of settings above a bar that has cancel at one end and done at the other. With
 * several pages the bar holds a tab for each, and with one page or none it holds the title. The
 * component remembers just which tab was pressed; the settings and what becomes of them belong to
 * the caller.
 */
import { type ReactNode, useState } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { PressableArea } from '../../common/button/PressableArea';
import { CheckIcon, CloseIcon, type IconComponent } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import styles from './ToolPanel.module.css';

export interface ToolPage {
  icon: IconComponent;
  /**
   * Names the tab for screen readers and is its React key as well, so two pages of one panel need
   * different labels.
   */
  label: string;
  content: ReactNode;
}

export interface ToolPanelProps {
  /** What is set here. Also stands in the bar if there is only one page. */
  label: string;
  pages: readonly ToolPage[];
  /** Puts back what was there before. */
  onCancel: () => void;
  onDone: () => void;
}

/** Settings within the thumb's reach, while the effect above shows them at once. */
export function ToolPanel({ label, pages, onCancel, onDone }: ToolPanelProps) {
  const [chosen, setChosen] = useState(0);
  // The number of pages can shrink while a later one is chosen: with 2 chosen and two pages left,
  // this gives 1. Without pages it gives -1, and the content stays empty.
  const selected = Math.min(chosen, pages.length - 1);
  // The room has the selected index as its key, so another tab builds it anew: neither the scroll
  // position nor the state inside a page carries over.
  return (
    <section className={styles.panel} aria-label={label}>
      <div key={selected} className={styles.room}>
        <div className={styles.content}>{pages[selected]?.content}</div>
      </div>
      <div className={styles.bar}>
        <IconButton label={messages.cancel} onPress={onCancel}>
          <CloseIcon />
        </IconButton>
        {pages.length > 1 ? (
          pages.map(({ icon: Icon, label: name }, index) => (
            <PressableArea
              key={name}
              label={name}
              className={styles.tab}
              aria-pressed={index === selected}
              onPress={() => setChosen(index)}
            >
              <Icon aria-hidden />
            </PressableArea>
          ))
        ) : (
          <span className={styles.title}>{label}</span>
        )}
        <IconButton label={messages.done} className={styles.done} onPress={onDone}>
          <CheckIcon />
        </IconButton>
      </div>
    </section>
  );
}
