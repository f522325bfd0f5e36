import { type ReactNode, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { PagePager } from '../../common/pager/PagePager';
import { PageTurner } from '../../common/pager/PageTurner';
import styles from './PicturePages.module.css';

export interface PicturePagesProps {
  label: string;
  pages: readonly ReactNode[];
  /** The page to begin with. */
  first?: number;
}

/** Illustrated pages to leaf through, by finger or by the dots below. */
export function PicturePages({ label, pages, first = 0 }: PicturePagesProps) {
  const last = Math.max(pages.length - 1, 0);
  const [selected, setSelected] = useState(() => clamp(first, 0, last));
  return (
    <div className={styles.pages}>
      <PagePager
        selected={selected}
        onSelect={setSelected}
        pages={pages.map((content, index) => ({
          key: String(index),
          content: <div className={styles.page}>{content}</div>,
        }))}
      />
      <PageTurner label={label} count={pages.length} selected={selected} onSelect={setSelected} />
    </div>
  );
}
