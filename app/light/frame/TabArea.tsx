import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { GlidingRow } from '../../common/pager/GlidingRow';
import { PagePager } from '../../common/pager/PagePager';
import type { PagerPosition } from '../../common/pager/PagerPosition';
import { messages } from '../../l10n/lightMessages';
import { afterPaint } from '../../shell/pages/afterPaint';
import { FirstUseHint } from '../hints/FirstUseHint';
import { lightParameters } from '../parameters/LightParameters';
import type { LightTab } from './LightTab';
import styles from './TabArea.module.css';
import type { TabsModel } from './TabsModel';

export interface TabAreaProps {
  model: TabsModel<LightTab>;
  position: PagerPosition;
}

/** How small controls change their value. */
const SLIDING = { tutorial: 10_000 };

/** The tabs side by side, and below them the controls of what is chosen there. */
export const TabArea = observer(({ model, position }: TabAreaProps) => {
  const { tabs, controls } = model;
  const { lightDriverType } = model.light.state.lightsDriverType;
  // On slow phones, drawing all of them takes longer than all the rest of the page.
  // `useDeferredValue` won't do: React may give up drawing a tab half-way, and makes its models anew.
  const [hasOthers, drawOthers] = useState(false);
  // React runs this before anything is seen: the others are drawn after that.
  useEffect(() => afterPaint(() => drawOthers(true)), []);
  return (
    <div className={styles.area}>
      <PagePager
        pages={tabs.map((tab, index) => ({
          key: tab.key,
          content: (
            <div className={styles.tab} data-plain={controls[index]?.length === 0 || undefined}>
              {/* A light that was rewired has something else to offer. */}
              {(hasOthers || index === model.selected) && (
                <Suspense>
                  <tab.content key={lightDriverType} tabs={model} tab={tab} />
                </Suspense>
              )}
            </div>
          ),
        }))}
        selected={model.selected}
        onSelect={(index) => model.select(index)}
        position={position}
      />
      <div className={styles.controls}>
        <FirstUseHint
          hint={SLIDING}
          text={messages.pressAndSlideToAdjustParameter}
          // A single control is a wide slider, which needs no explanation.
          isDisabled={(controls[model.selected]?.length ?? 0) < 2}
          isWide
        >
          <GlidingRow controls={lightParameters(model)} lists={controls} position={position} />
        </FirstUseHint>
      </div>
    </div>
  );
});
