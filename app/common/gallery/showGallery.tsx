import { createRoot } from 'react-dom/client';
import '../../shell/theme/tokens.css';
import { GalleryPage } from './GalleryPage';

/** Only the development server loads this. */
export function showGallery(root: HTMLElement): void {
  createRoot(root).render(<GalleryPage />);
}
