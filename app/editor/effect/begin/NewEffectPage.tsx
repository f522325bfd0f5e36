/*
 * Lets people begin an effect for a light: with a kind of effect, with the ready materials or with
 * one of the recent effects. A NewEffect made once per page holds the layout, which is loaded
 * whenever the page is shown and which the sections follow. Whatever is pressed goes through
 * needLayout first, then the choice is made, and the editor or the materials open with the grid of
 * the model. Recent effects take the same path as the cards.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { LedSize } from '../../../base/leds';
import { logError } from '../../../base/log';
import { Button } from '../../../common/button/Button';
import { AddIcon, ForwardIcon, SmileyIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import { services } from '../../../shell/services';
import { LayoutTile } from '../../layouts/list/LayoutTile';
import { effectChoice, effectEditor, materials, type newEffect } from '../../pages';
import { EffectTile } from '../choice/EffectTile';
import { recentEffects } from '../recentEffects';
import { KindCard } from './KindCard';
import { kindsOfEffects } from './kindsOfEffects';
import { NewEffect } from './NewEffect';
import styles from './NewEffectPage.module.css';
import { addLayout, changeLayout, needLayout, take } from './useLayout';

const open = (document: EffectDocument, model: NewEffect) => {
  // The editor gets the grid, not the layout as it was stored. It is undefined as long as there is
  // no layout, and then nothing opens.
  const { light, grid: layout } = model;
  if (!layout) return undefined;
  return services.get(NavigatorService).open(effectEditor, {
    light,
    layout,
    document,
    isAmongOthers: true,
  });
};

/** Where people begin: on which panel, with what, or with something that they have made before. */
export const NewEffectPage = observer((opened: PropertiesOf<typeof newEffect>) => {
  const { light, layoutToCome } = opened;
  const page = usePage();
  const [model] = useState(() => new NewEffect(light));
  // The page may open while its layout is still being made or stored, so it comes as a promise. If
  // that gives nothing, `take` leaves the model as it is.
  useEffect(() => {
    void layoutToCome?.then((layout) => take(model, layout));
  }, [model, layoutToCome]);
  useEffect(
    () =>
      whileShown(page, () => {
        // The two loads run side by side and catch their errors apart: if one fails, the other
        // still arrives, and the page stays usable with what it has.
        const fail = (error: unknown) => logError('NewEffectPage', error);
        model.load().catch(fail);
        recentEffects().load().catch(fail);
        // There is nothing to stop when the page is hidden, but whileShown is given a function for
        // that.
        return () => undefined;
      }),
    [page, model],
  );

  async function begin(choose: (model: NewEffect) => Promise<EffectDocument | undefined>) {
    // This has to come before the choice, since a new drawing takes its width and height from the
    // grid.
    if (!(await needLayout(model))) return;
    // Undefined means that the user went back without choosing; the page then stays as it was.
    const document = await choose(model);
    if (document) await open(document, model);
  }

  async function showMaterials(): Promise<void> {
    // needLayout just answers with a boolean, so TypeScript needs the second check to know that
    // the grid is there.
    if (!(await needLayout(model)) || !model.grid) return;
    await services.get(NavigatorService).open(materials, { light, layout: model.grid });
  }

  // The layout section has three states: a tile for a layout, a button if there is known to be
  // none, and an empty place until the model has read it. Without the third, somebody who has a
  // layout would be asked for a moment to add one. Lights with a panel of their own get neither
  // this section nor the materials.
  return (
    <PageFrame title={model.hasOwnPanel ? messages.allEffects : messages.createScene}>
      <div className={styles.sections}>
        {!model.hasOwnPanel && (
          <section>
            <h2 className={styles.title}>{messages.layoutDiagram}</h2>
            {model.layout ? (
              <ul className={styles.layout}>
                <LayoutTile layout={model.layout} onPress={() => void changeLayout(model)} />
              </ul>
            ) : model.isKnown ? (
              <Button kind="secondary" icon={AddIcon} onPress={() => void addLayout(model)}>
                {messages.addLayoutHint}
              </Button>
            ) : (
              <div className={styles.unknown} />
            )}
          </section>
        )}
        <section>
          {!model.hasOwnPanel && <h2 className={styles.title}>{messages.allEffects}</h2>}
          <div className={styles.kinds}>
            {kindsOfEffects().map(({ choose, ...kind }) => (
              <KindCard key={kind.title} {...kind} onPress={() => void begin(choose)} />
            ))}
            {!model.hasOwnPanel && (
              <KindCard
                icon={SmileyIcon}
                hue={46}
                title={messages.materials}
                detail={messages.readyPictures}
                onPress={() => void showMaterials()}
              />
            )}
          </div>
        </section>
        <Recent
          light={light}
          panel={model.layout}
          onOpen={(document) => void begin(async () => document)}
        />
      </div>
    </PageFrame>
  );
});

/**
 * Of 30 recent effects the row shows the first 12; the others are found through the button beside
 * the title.
 */
const FEW = 12;

interface RecentProps {
  light: Light;
  /**
   * Undefined while no layout is known; the tiles are drawn all the same.
   */
  panel: LedSize | undefined;
  onOpen: (document: EffectDocument) => void;
}

const Recent = observer(({ light, panel, onOpen }: RecentProps) => {
  // Not loaded yet and loaded but empty look alike here: in both cases the whole section is left
  // out below. That return has to stay after the hooks, as React wants the same hooks in each
  // render.
  const effects = recentEffects().effects ?? [];
  const row = useRef<HTMLUListElement>(null);
  // The id of the first effect is what sets off the scrolling. When another one takes the first
  // place, the row goes back to its start, while changes further along leave it where it is.
  const newest = effects[0]?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what somebody has just made is in sight
  useEffect(() => row.current?.scrollTo({ left: 0 }), [newest]);
  if (effects.length === 0) return null;

  async function showAll(): Promise<void> {
    // An effect chosen there goes the way of a tile that is pressed here, so it is also checked
    // for a layout before the editor opens.
    const chosen = await services.get(NavigatorService).open(effectChoice, { panel, light });
    if (chosen) onOpen(chosen);
  }

  return (
    <section>
      <div className={styles.heading}>
        <h2 className={styles.title}>{messages.recentEffects}</h2>
        <Button kind="plain" isCompact icon={ForwardIcon} onPress={showAll}>
          {messages.showAll}
        </Button>
      </div>
      <ul ref={row} className={styles.recent}>
        {effects.slice(0, FEW).map((effect) => (
          <EffectTile
            key={effect.id}
            effect={effect}
            panel={panel}
            light={light}
            onPress={() => onOpen(effect)}
          />
        ))}
      </ul>
    </section>
  );
});
