import { createRoot } from 'react-dom/client';
import '../../shell/theme/tokens.css';
import { GalleryPage } from './GalleryPage';

createRoot(document.getElementById('gallery') as HTMLElement).render(<GalleryPage />);
