import type { ReactNode, UIEvent } from 'react';
import styles from './PageFrame.module.css';
import { TopBar, type TopBarProps } from './TopBar';

export interface PageFrameProps extends TopBarProps {
  /** In place of the top bar that title, leading and actions make; `null` for none. */
  topBar?: ReactNode;
  /** Stays under the top bar while the page scrolls: tabs, a search field. */
  header?: ReactNode;
  /** Stays at the bottom, within the thumb's reach: the page's main button, a tab bar. */
  footer?: ReactNode;
  /** A picture or a light that fills the page behind everything. */
  background?: ReactNode;
  /** What the page is for, or what has to be known before: above its content. */
  explanation?: string;
  /** For content that scrolls by itself or fills the page exactly. */
  isFixed?: boolean;
  /** For content that reaches the edges. */
  isUnpadded?: boolean;
  /** For cards, which stand in as many columns as there is room for. */
  isWide?: boolean;
  children?: ReactNode;
}

/** What every page stands in: its bars stay, its content scrolls, nothing hides under the notch. */
export function PageFrame({
  topBar,
  header,
  footer,
  background,
  explanation,
  isFixed = false,
  isUnpadded = false,
  isWide = false,
  children,
  ...bar
}: PageFrameProps) {
  const classes = [styles.content, isFixed && styles.fixed, !isUnpadded && styles.padded];
  return (
    <div
      className={styles.page}
      data-scheme={bar.onStage ? 'dark' : undefined}
      data-wide={isWide || undefined}
    >
      {background !== undefined && (
        <div className={styles.background} aria-hidden="true">
          {background}
        </div>
      )}
      <div className={styles.header}>
        {topBar === undefined ? <TopBar {...bar} /> : topBar}
        {header}
      </div>
      <main
        className={classes.filter(Boolean).join(' ')}
        // A page of nothing but text must scroll by keyboard, too.
        {...(!isFixed && { tabIndex: 0 })}
        onScroll={markScrolled}
      >
        {explanation !== undefined && <p className={styles.explanation}>{explanation}</p>}
        {children}
      </main>
      {footer !== undefined && <div className={styles.footer}>{footer}</div>}
    </div>
  );
}

/** A line under the bars tells that there is more above. Set past React: it runs on every frame. */
function markScrolled({ currentTarget, target }: UIEvent<HTMLElement>) {
  if (target !== currentTarget) return;
  currentTarget.parentElement?.toggleAttribute('data-scrolled', currentTarget.scrollTop > 4);
}
