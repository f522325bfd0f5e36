/*
 * Hands out the `RecentEffects` built on the app's local store and files. The services are looked
 * up when it is called, not when the module loads.
 */
import { madeOnce } from '../../base/madeOnce';
import { RecentEffects } from '../../panel/library/RecentEffects';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type LocalStore, LocalStoreService } from '../../store/LocalStore';

const effectsIn = madeOnce(
  (store: LocalStore) => new RecentEffects(store, services.get(PlatformService).files),
);

/** The recent effects of the running app. */
export const recentEffects = (): RecentEffects => effectsIn(services.get(LocalStoreService));
