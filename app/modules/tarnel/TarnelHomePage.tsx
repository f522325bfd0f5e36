import { toJS } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { TabBar } from '../../common/page/TabBar';
import { GlidingRow } from '../../common/pager/GlidingRow';
import { PagePager } from '../../common/pager/PagePager';
import { PagerPosition } from '../../common/pager/PagerPosition';
import type { EffectPageKind } from '../../device/families/effectPages';
import { messages } from '../../l10n/messages';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { modePages } from '../../light/effects/modePages';
import { TarnelHomeModel } from '../../light/effects/TarnelHomeModel';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { lightParameters } from '../../light/parameters/LightParameters';
import { useModel } from '../../shell/pages/useModel';
import { HomeActions } from './HomeActions';
import styles from './TarnelHomePage.module.css';

const kinds = Object.keys(modePages) as EffectPageKind[];

/** What people do with a strip every day: its effects, its colors, how bright it is. */
export const TarnelHomePage = observer(({ light }: DevicePageProps) => {
  const model = useModel((lifetime) => new TarnelHomeModel(light, kinds, lifetime));
  const [position] = useState(() => new PagerPosition(model.selected));
  useEffect(() => bringTogether(light), [light]);

  const pages = model.pages.flatMap((page) => {
    const mode = modePages[page.kind];
    return mode ? { key: page.kind, page, ...mode } : [];
  });
  const tabs = pages.map(({ key, label, icon }) => ({ key, label: messages[label], icon }));
  const lists = model.parameterLists;
  const { lightDriverType } = model.lights.lightsDriverType;
  return (
    <LightPage
      light={light}
      actions={<HomeActions light={light} />}
      tabs={
        <TabBar
          label={messages.mode}
          items={tabs}
          selected={model.kind}
          onSelect={(kind) => model.select(pages.findIndex(({ key }) => key === kind))}
        />
      }
    >
      <div className={styles.area}>
        <PagePager
          pages={pages.map(({ key, page, content: Content }, index) => ({
            key,
            content: (
              <div className={styles.page} data-plain={lists[index]?.length === 0 || undefined}>
                {/* A light that was rewired has something else to offer. */}
                <Content key={lightDriverType} home={model} page={page} />
              </div>
            ),
          }))}
          selected={model.selected}
          onSelect={(index) => model.select(index)}
          position={position}
        />
        <div className={styles.parameters}>
          <GlidingRow
            controls={lightParameters({
              light,
              isAvailable: (parameter) => model.isParameterUsed(parameter),
            })}
            lists={lists}
            position={position}
          />
        </div>
      </div>
    </LightPage>
  );
});

/** From now on all members of a group show the same. */
function bringTogether(light: Light): void {
  if (light.controller) return;
  const { lfx, soundSourceType } = toJS(light.state);
  void light.change((member) =>
    Promise.all([member.resetLfx(lfx), member.setSoundSource(soundSourceType)]),
  );
}
