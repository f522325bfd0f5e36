import { toJS } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { TabBar } from '../../common/page/TabBar';
import { GlidingRow } from '../../common/pager/GlidingRow';
import { PagePager } from '../../common/pager/PagePager';
import { PagerPosition } from '../../common/pager/PagerPosition';
import type { EffectPageKind } from '../../device/families/effectPages';
import { type DeviceTarget, runOnTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { modePages } from '../../light/effects/modePages';
import { TarnelHomeModel } from '../../light/effects/TarnelHomeModel';
import { LightPage } from '../../light/frame/LightPage';
import { lightsOf } from '../../light/lightTarget';
import { lightParameters } from '../../light/parameters/LightParameters';
import { logError } from '../../shell/log';
import { useModel } from '../../shell/pages/useModel';
import { HomeActions } from './HomeActions';
import styles from './TarnelHomePage.module.css';

const kinds = Object.keys(modePages) as EffectPageKind[];

/** What people do with a strip every day: its effects, its colors, how bright it is. */
export const TarnelHomePage = observer(({ target }: DevicePageProps) => {
  const model = useModel((lifetime) => new TarnelHomeModel(target, kinds, lifetime));
  const [position] = useState(() => new PagerPosition(model.selected));
  useEffect(() => bringTogether(target), [target]);

  const pages = model.pages.flatMap((page) => {
    const mode = modePages[page.kind];
    return mode ? { key: page.kind, page, ...mode } : [];
  });
  const tabs = pages.map(({ key, label, icon }) => ({ key, label: messages[label], icon }));
  const lists = model.parameterLists;
  const { lightDriverType } = model.lights.lightsDriverType;
  return (
    <LightPage
      target={target}
      actions={<HomeActions target={target} />}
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
              target,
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
function bringTogether(target: DeviceTarget): void {
  if (target.kind === 'single') return;
  const { lfx, soundSourceType } = toJS(lightsOf(target));
  runOnTarget(target, async (member) => {
    await member.resetLfx(lfx);
    await member.setSoundSource(soundSourceType);
  }).catch((error) => logError('TarnelHomePage', error));
}
