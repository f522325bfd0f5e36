import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { lazyView } from '../../common/code/lazyView';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { favoritesTab } from '../../light/favorites/favoritesTab';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { musicTab } from '../../light/music/musicTab';
import { panelOf } from '../../light/picture/panel/panelOf';
import { voskerSettings } from './pages';

const tabs = [effectsTab, musicTab, favoritesTab];

const PanelSetup = lazyView(async () => (await import('./layout/PanelSetup')).PanelSetup);

/** Only the matrix itself can tell, and only now: what was stored of it may be older than its panel. */
const needsPanel = (light: Light) =>
  light.controller !== undefined &&
  light.link === 'connected' &&
  light.isStateKnown &&
  panelOf(light) === undefined;

/** What people do with a matrix every day. One that doesn't know its panel yet is told first. */
export const VoskerHomePage = observer(({ light }: DevicePageProps) => {
  const [isSetUp, setSetUp] = useState(() => !needsPanel(light));
  useEffect(
    () =>
      isSetUp
        ? when(
            () => needsPanel(light),
            () => setSetUp(false),
          )
        : undefined,
    [light, isSetUp],
  );
  if (isSetUp) {
    return <LightPage light={light} tabs={tabs} settings={voskerSettings} />;
  }
  return (
    <Suspense>
      <PanelSetup light={light} onDone={() => setSetUp(true)} />
    </Suspense>
  );
});
