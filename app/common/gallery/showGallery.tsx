import { createRoot } from 'react-dom/client';
import { OverlayHost } from '../overlay/OverlayHost';
import { GalleryPage } from './GalleryPage';
import styles from './showGallery.module.css';

/** The gallery in a column of its own. Only the development server loads this. */
export function showGallery(root: HTMLElement): void {
  createRoot(root).render(
    <div className={styles.column}>
      <GalleryPage />
      <OverlayHost />
    </div>,
  );
}
