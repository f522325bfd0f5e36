import { type ComponentType, lazy, useEffect, useState } from 'react';
import { usePage } from '../../shell/pages/usePage';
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
  return lazy(async (): Promise<{ default: ComponentType<Properties> }> => {
    const loadView = whenReachable(services.get(PlatformService), load);
    return { default: await loadView().catch(() => LostView) };
  });
};

/** The place of the view stays empty until the host is back. */
function LostView(): null {
  const page = usePage();
  const [failure, setFailure] = useState<unknown>();
  useEffect(() => {
    const ending = new AbortController();
    reloadWhenBack(page, ending.signal).catch((error) => {
      if (!ending.signal.aborted) setFailure(error);
    });
    return () => ending.abort();
  }, [page]);
  if (failure) throw failure;
  return null;
}

/** Fetches such parts of all pages whose code is there, so that they are shown without a gap. */
export const loadLateViews = () => Promise.all(late.map((load) => load()));
