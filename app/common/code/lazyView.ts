import { runInAction, when } from 'mobx';
import { type ComponentType, lazy, useEffect, useState } from 'react';
import { usePage } from '../../shell/pages/usePage';
import { isCutOff, PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { whenReachable } from './whenReachable';

/** By then the page has noticed that its host is gone, also when nothing told it so. */
const NOTICED_MS = 15_000;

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

/**
 * The place of the view stays empty until the host is back, and the app starts anew. If the host was there all the
 * time, a new start could lose the code again, and the page tells of that.
 */
function LostView(): null {
  const page = usePage();
  const [failure, setFailure] = useState<unknown>();
  useEffect(() => {
    runInAction(() => {
      page.lacksPart = true;
    });
    const ending = new AbortController();
    when(isCutOff, { timeout: NOTICED_MS, signal: ending.signal }).catch((error) => {
      if (!ending.signal.aborted) setFailure(error);
    });
    return () => ending.abort();
  }, [page]);
  if (failure) throw failure;
  return null;
}

/** Fetches such parts of all pages whose code is there, so that they are shown without a gap. */
export const loadLateViews = () => Promise.all(late.map((load) => load()));
