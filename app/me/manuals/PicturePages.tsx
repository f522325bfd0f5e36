/*
 * Shows a list of pages one at a time, with one selected index shared by the pager and the page
 * turner below it. Either control reports a new index through setSelected, and both are drawn
 * again from it. Each page sits in a pull area of its own, whose action is made for that page's
 * index.
 */
import { type ReactNode, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { PagePager } from '../../common/pager/PagePager';
import { PageTurner } from '../../common/pager/PageTurner';
import { PullArea } from '../../common/refresh/PullArea';
import type { PullWay } from '../../common/refresh/trackPull';
import styles from './PicturePages.module.css';

export interface PicturePagesProps {
  label: string;
  pages: readonly ReactNode[];
  /** The page to begin with. */
  first?: number;
  /** What pulling a page up or down leads to. */
  pull?: { way: PullWay; onFull: (page: number) => (() => void) | undefined };
}

/** Illustrated pages to leaf through, by finger or by the dots below. */
export function PicturePages({ label, pages, first = 0, pull }: PicturePagesProps) {
  // An empty list gives 0 instead of -1, so the lower limit of clamp isn't above the upper one.
  const last = Math.max(pages.length - 1, 0);
  // Worked out once, when the component mounts, so a later change of first doesn't turn the page.
  // With 3 pages, first = 7 begins at index 2.
  const [selected, setSelected] = useState(() => clamp(first, 0, last));
  return (
    <div className={styles.pages}>
      <PagePager
        selected={selected}
        onSelect={setSelected}
        pages={pages.map((content, index) => ({
          key: String(index),
          content: (
            <PullArea way={pull?.way ?? 'up'} onFull={pull?.onFull(index)} className={styles.page}>
              {content}
            </PullArea>
          ),
        }))}
      />
      <PageTurner label={label} count={pages.length} selected={selected} onSelect={setSelected} />
    </div>
  );
}
