import { type RecentEffects, recentEffectsIn } from '../../panel/library/RecentEffects';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { LocalStoreService } from '../../store/LocalStore';

/** Those of the running app. */
export const recentEffects = (): RecentEffects =>
  recentEffectsIn(services.get(LocalStoreService), services.get(PlatformService).files);
