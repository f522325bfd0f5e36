import { type ComponentType, lazy } from 'react';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { reloadWhenBack } from './reloadApp';
import { whenReachable } from './whenReachable';

const late: (() => Promise<unknown>)[] = [];

/**
 * A part of a page whose code comes when it is first shown:
 *
 *     const SetupGuide = lazyView(async () => (await import('./SetupGuide')).SetupGuide);
 */
export const lazyView = <Properties extends object>(
  load: () => Promise<ComponentType<Properties>>,
) => {
  late.push(load);
  return lazy(async () => {
    const loadView = whenReachable(services.get(PlatformService), load);
    return { default: await loadView().catch(reloadWhenBack) };
  });
};

/** Fetches such parts of all pages whose code is there, so that they are shown without a gap. */
export const loadLateViews = () => Promise.all(late.map((load) => load()));
