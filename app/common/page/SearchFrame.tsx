/*
 * Puts a search field with a cancel button in place of a page's top bar and lists what was found
 * below it. The caller owns the text and does the searching: each change goes out through
 * `onChange`, and the results come back as children. Without results an empty state takes their
 * place.
 */
import { Children, type ReactNode } from 'react';
import { messages } from '../../l10n/messages';
import { usePage } from '../../shell/pages/usePage';
import { Button } from '../button/Button';
import { SearchIcon } from '../icon/icons';
import { EmptyState } from '../state/StateView';
import { TextField } from '../text/TextField';
import { PageFrame } from './PageFrame';
import styles from './SearchFrame.module.css';

export interface SearchFrameProps {
  /** What is searched, and by what. */
  label: string;
  /**
   * Seen only while there are no results.
   */
  hint?: string;
  /**
   * Blank text counts as none: with no results, "  " shows the label as the title, while "xy"
   * tells that nothing was found.
   */
  text: string;
  onChange: (text: string) => void;
  /** What was found, as list items. */
  children: ReactNode;
}

/** A page that is there to find something, and closes with it. */
export function SearchFrame({ label, hint, text, onChange, children }: SearchFrameProps) {
  const page = usePage();
  // An empty array counts as 0 children, but a `null` inside an array counts as 1 and would keep
  // the empty state away.
  return (
    <PageFrame
      topBar={
        <search className={styles.bar}>
          <TextField
            label={label}
            isLabelInside
            type="search"
            value={text}
            onChange={onChange}
            icon={SearchIcon}
            autoFocus
          />
          <Button kind="plain" isCompact onPress={() => page.back()}>
            {messages.cancel}
          </Button>
        </search>
      }
    >
      <div role="status" className={styles.state}>
        {Children.count(children) === 0 && (
          <EmptyState
            icon={SearchIcon}
            title={text.trim() === '' ? label : messages.nothingFound}
            hint={hint}
          />
        )}
      </div>
      <ul className={styles.results}>{children}</ul>
    </PageFrame>
  );
}
