/*
 * Puts the home page together: it makes the HomeModel, ties the model's work to the time the page
 * is shown, and hands the tabs to HomeTabs. The tabs' views get no props and find the model
 * through HomeContext.
 */
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { lazyView } from '../../common/code/lazyView';
import { GroupIcon, LightIcon } from '../../common/icon/icons';
import type { HomeTab } from '../../shell/HomeEntries';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { HomeContext } from './HomeContext';
import { HomeModel } from './HomeModel';
import { HomeTabs } from './HomeTabs';
import { homeParts } from './homeParts';
import { GroupsTab, LightsTab } from './ItemTab';
import { loadSelectionBars } from './loadSelectionBars';
import { recordVisit } from './recordVisit';

/**
 * HomeModel compares against the keys 'lights' and 'groups' when it picks the shown tab and its
 * items, so they must stay the same in both places.
 */
const lightsTab: HomeTab = { key: 'lights', label: 'deviceList', icon: LightIcon, view: LightsTab };
const groupsTab: HomeTab = { key: 'groups', label: 'groups', icon: GroupIcon, view: GroupsTab };

const SelectionBars = lazyView(loadSelectionBars);

/** What people see first, every day: their lights, and beside them whatever else the app is for. */
export const HomePage = observer(() => {
  const page = usePage();
  const home = useModel((lifetime) => new HomeModel(homeParts(services), lifetime));
  // show() returns the function that ends its searches, reactions and timer.
  useEffect(() => whileShown(page, () => home.show()), [page, home]);
  useEffect(() => recordVisit(home, services.get(PlatformService)), [home]);
  // Once they have come they stay, so that they can slide away.
  const [hasBars, addBars] = useState(false);
  // This sets state while rendering, so React renders again at once. Without the check of hasBars
  // that would never end.
  if (home.selection.isActive && !hasBars) addBars(true);
  // If the groups tab goes away while it is chosen, shownTab falls back to 'lights', so the
  // selected key still has its tab.
  const tabs = [
    lightsTab,
    ...(home.hasGroupsTab ? [groupsTab] : []),
    ...home.parts.entries.flatMap((entry) => entry.tabs ?? []),
  ];
  return (
    <HomeContext value={home}>
      <HomeTabs
        tabs={tabs}
        selected={home.shownTab}
        onSelect={(tab) => home.showTab(tab)}
        isFixed={home.selection.isActive}
      />
      <Suspense>{hasBars && <SelectionBars home={home} />}</Suspense>
    </HomeContext>
  );
});
