/*
 * Gathers what a PhoneSound needs. Each call makes a new sound and library over shared services: a
 * PhoneSound closes its sound when its lifetime ends, which would silence any other page that
 * shared it.
 */
import { BrowserSound } from '../../platform/browser/BrowserSound';
import { NavigatorService } from '../../shell/Navigator';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { LocalStoreService } from '../../store/LocalStore';
import type { PhoneParts } from './PhoneSound';
import { TrackFiles } from './tracks/TrackFiles';
import { TrackLibrary } from './tracks/TrackLibrary';

/** For each page that plays music or listens. */
export function phoneParts(): PhoneParts {
  const files = new TrackFiles(services.get(PlatformService).files);
  return {
    sound: new BrowserSound(),
    library: new TrackLibrary(services.get(LocalStoreService), files),
    navigator: services.get(NavigatorService),
  };
}
