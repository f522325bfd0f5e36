import { createRoot } from 'react-dom/client';
import '../../shell/theme/tokens.css';
import type { Platform } from '../../platform/Platform';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { markFocus } from '../focus/markFocus';
import { GalleryPage } from './GalleryPage';

// What opens with a press loads its code then, and asks first whether there is a host.
services.register(PlatformService, () => ({ isCutOff: false }) as Platform);

markFocus();
createRoot(document.getElementById('gallery') as HTMLElement).render(<GalleryPage />);
