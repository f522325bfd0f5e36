import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { logError } from '../../../base/log';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { showErrorToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { PagePager } from '../../../common/pager/PagePager';
import { PagerPosition } from '../../../common/pager/PagerPosition';
import { PageTurner } from '../../../common/pager/PageTurner';
import { messages } from '../../../l10n/messages';
import { materialText } from '../../../light/materials/materialText';
import { studio } from '../../../light/picture/studio';
import { workshop } from '../../../light/picture/workshop';
import { materialNames } from '../../../panel/engines/materials/materials';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { PanelTarget } from '../../PanelTarget';
import type { material } from '../../pages';
import styles from './MaterialPage.module.css';
import { ShownMaterial } from './ShownMaterial';

/** Further away, a picture would cost time and be seen by nobody. */
const NEAR = 1;

/** One material after the other, large and on the panel at once. */
export const MaterialPage = observer(({ light, layout, name }: PropertiesOf<typeof material>) => {
  const page = usePage();
  const { width, height } = layout;
  const shown = useModel((lifetime) => {
    const panel = new PanelTarget(light, layout);
    const made = new ShownMaterial(name, panel, async (wanted) => ({
      ...(await workshop.do('material', { name: wanted, width, height })),
      name: materialText(wanted),
    }));
    lifetime.add(panel.followPage(page));
    panel.setLive(panel.canBeLive);
    turn(made, made.place);
    return made;
  });
  const [position] = useState(() => new PagerPosition(shown.place));
  const { place } = shown;

  return (
    <PageFrame title={messages.materials} isFixed isUnpadded>
      <PagePager
        position={position}
        selected={place}
        onSelect={(next) => turn(shown, next)}
        pages={materialNames.map((each, index) => ({
          key: each,
          content: Math.abs(index - place) <= NEAR && (
            <section className={styles.material} aria-label={materialText(each)}>
              <div className={styles.panel} style={{ '--ratio': width / height } as object}>
                <LivePicture
                  studio={studio}
                  drawing="material"
                  settings={{ document: each, width, height }}
                  isMoving
                />
              </div>
              <h2 className={styles.name}>{materialText(each)}</h2>
            </section>
          ),
        }))}
      />
      <PageTurner
        label={messages.materials}
        count={materialNames.length}
        selected={place}
        onSelect={(next) => turn(shown, next)}
      />
    </PageFrame>
  );
});

function turn(shown: ShownMaterial, place: number): void {
  shown.turnTo(place).catch((error) => {
    logError('MaterialPage', error);
    showErrorToast(messages.didNotWork);
  });
}
