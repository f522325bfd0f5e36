/*
 * Shows one material at a time in a pager and plays it on the panel as soon as it is drawn.
 * Swiping, the two arrows and the first opening all go through `turn`, which moves the shared
 * `ShownMaterial` to another place. That model clears its effect, has the workshop draw the new
 * one through the function it is given here, and passes the result to the panel. Until then there
 * is no effect, so editing is disabled.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { logError } from '../../../base/log';
import { IconButton } from '../../../common/button/IconButton';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { BackIcon, EditIcon, ForwardIcon } from '../../../common/icon/icons';
import { showErrorToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { PagePager } from '../../../common/pager/PagePager';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { materialText } from '../../../light/materials/materialText';
import { studio } from '../../../light/picture/studio';
import { workshop } from '../../../light/picture/workshop';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { materialNames } from '../../../panel/engines/materials/materials';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { SendButton } from '../../effect/SendButton';
import { PanelTarget } from '../../PanelTarget';
import { effectEditor, type material } from '../../pages';
import styles from './MaterialPage.module.css';
import { ShownMaterial } from './ShownMaterial';

/** Further away, a picture would cost time and be seen by nobody. */
const NEAR = 1;

/** One material after the other, large and on the panel at once. */
export const MaterialPage = observer(({ light, layout, name }: PropertiesOf<typeof material>) => {
  const page = usePage();
  const { width, height } = layout;
  const { shown, panel } = useModel((lifetime) => {
    const target = new PanelTarget(light, layout);
    // The workshop draws in the size of this layout. The name is set after the spread so that it
    // replaces any name the drawn document brings: people then see the translated text.
    const made = new ShownMaterial(name, target, async (wanted) => ({
      ...(await workshop.do('material', { name: wanted, width, height })),
      name: materialText(wanted),
    }));
    lifetime.add(target.followPage(page));
    // The model's constructor only notes the place. Turning to the place it already has starts the
    // first drawing; without this, the effect would stay empty until somebody swipes.
    turn(made, made.place);
    return { shown: made, panel: target };
  });
  // Reading it here lets the observer render again at every turn. At place 4, the pages 3, 4 and 5
  // hold a live picture, while the others stay empty but keep their position in the pager.
  const { place } = shown;

  return (
    <PageFrame
      title={messages.materials}
      isFixed
      isUnpadded
      actions={
        <IconButton
          label={messages.edit}
          isDisabled={!shown.effect}
          onPress={() => void edit(shown.effect, { light, layout })}
        >
          <EditIcon />
        </IconButton>
      }
    >
      <div className={styles.page}>
        <PagePager
          selected={place}
          onSelect={(next) => turn(shown, next)}
          pages={materialNames.map((each, index) => ({
            key: each,
            content: Math.abs(index - place) <= NEAR && (
              <div className={styles.stage}>
                <div
                  className={styles.panel}
                  style={{ '--ratio': width / height } as CSSProperties}
                >
                  <LivePicture
                    studio={studio}
                    drawing="material"
                    settings={{ document: each, width, height }}
                    isMoving
                    label={materialText(each)}
                  />
                </div>
              </div>
            ),
          }))}
        />
        <div className={styles.bar}>
          <IconButton
            label={messages.previous}
            isDisabled={place === 0}
            onPress={() => turn(shown, place - 1)}
          >
            <BackIcon />
          </IconButton>
          <h2 className={styles.name} aria-live="polite">
            {materialText(shown.name)}
          </h2>
          <IconButton
            label={messages.next}
            isDisabled={place === materialNames.length - 1}
            onPress={() => turn(shown, place + 1)}
          >
            <ForwardIcon />
          </IconButton>
        </div>
        <p className={styles.hint}>{messages.swipeToSwitchMaterials}</p>
        <SendButton effect={shown.effect} panel={panel} />
      </div>
    </PageFrame>
  );
});

/**
 * Gives back nothing to wait for, as its callers are event handlers and the setup of the model.
 * Failures therefore have to end here, or they would be unhandled rejections.
 */
function turn(shown: ShownMaterial, place: number): void {
  // The place changes at once, before anything is drawn. If drawing fails, the page stays at the
  // new material without an effect, and turning again starts another attempt.
  shown.turnTo(place).catch((error) => {
    logError('MaterialPage', error);
    showErrorToast(messages.didNotWork);
  });
}

/** Opens a material where people can draw on its frames. */
async function edit(
  document: EffectDocument | undefined,
  panel: { light: Light; layout: LayoutDiagram },
): Promise<void> {
  // While a material is being drawn there is no document, and nothing opens. `panel` is only the
  // light and its layout here, not the `PanelTarget` of the page.
  if (document) await services.get(NavigatorService).open(effectEditor, { ...panel, document });
}
