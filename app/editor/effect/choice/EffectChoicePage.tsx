/*
 * Offers effects to choose from and closes with the chosen one, which is the answer to whoever
 * opened the page. With a category it shows the ready effects of that category, and without one
 * the recent effects, which can also be renamed and deleted from a menu. The recent ones come from
 * the shared recentEffects(), so the grid, the loading and the changes all work on one list.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { LedSize } from '../../../base/leds';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { AnimationIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { deleteAction, renameAction } from '../../../common/sheet/usualActions';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { EmptyState } from '../../../common/state/StateView';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { type EffectDocument, effectsOfCategory } from '../../../panel/documents/EffectDocument';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { effectChoice } from '../../pages';
import { recentEffects } from '../recentEffects';
import { askEffectName } from '../saveEffect';
import styles from './EffectChoicePage.module.css';
import { EffectTile } from './EffectTile';

/**
 * From a category to the key of its title in messages. The page without a category has its own key
 * below.
 */
const titles = { basic: 'animations', musical: 'music' } as const;

/** Ready effects, or those made lately, each as it plays. */
export const EffectChoicePage = observer(
  ({ category, panel, light }: PropertiesOf<typeof effectChoice>) => {
    // Naming the page ties the type of `close` to what effectChoice answers with.
    const page = usePage(effectChoice);
    return (
      <PageFrame title={messages[category ? titles[category] : 'recentEffects']} isWide>
        {category ? (
          <ul className={styles.grid}>
            {effectsOfCategory(category).map((effect) => (
              <EffectTile key={effect.name} effect={effect} onPress={() => page.close(effect)} />
            ))}
          </ul>
        ) : (
          <RecentGrid panel={panel} light={light} onChoose={(effect) => page.close(effect)} />
        )}
      </PageFrame>
    );
  },
);

interface RecentGridProps {
  /**
   * Undefined if the light has no layout yet.
   */
  panel: LedSize | undefined;
  /**
   * May be missing, since the same page also opens with nothing but a category.
   */
  light: Light | undefined;
  onChoose: (effect: EffectDocument) => void;
}

const RecentGrid = observer(({ panel, light, onChoose }: RecentGridProps) => {
  // The initializer of useState runs once for this component, so rendering again doesn't begin
  // another load.
  const [loaded] = useState(
    () =>
      new Fetched(async () => {
        await recentEffects().load();
        // The effects are read from recentEffects() itself, so this value merely says that loading
        // is over; the function in FetchedView ignores it.
        return true;
      }),
  );
  // Undefined until something has been loaded. If the page before has loaded the list already, the
  // tiles are there in the first render.
  const effects = recentEffects().effects ?? [];
  // People needn't wait for the last one to choose the first.
  if (effects.length === 0) {
    // An empty list can also mean that it isn't loaded yet. The empty state therefore goes through
    // FetchedView and isn't shown directly.
    return (
      <FetchedView of={loaded}>
        {() => <EmptyState icon={AnimationIcon} title={messages.noRecentEffects} />}
      </FetchedView>
    );
  }
  return (
    <ul className={styles.grid}>
      {effects.map((effect) => (
        <EffectTile
          key={effect.id}
          effect={effect}
          panel={panel}
          light={light}
          onPress={() => onChoose(effect)}
          onMenu={() => void offerChanges(effect)}
        />
      ))}
    </ul>
  );
});

/**
 * An effect may have an empty name, so the sheet and the question before deleting both fall back
 * to the same word.
 */
const offerChanges = (effect: EffectDocument) =>
  showActionSheet([renameAction(() => rename(effect)), deleteAction(() => remove(effect))], {
    title: effect.name || messages.unnamed,
  });

async function rename(effect: EffectDocument): Promise<void> {
  const name = await askEffectName(effect.name);
  // No name means that the user gave none, and the same name changes nothing: in both cases
  // nothing is stored.
  if (!name || name === effect.name) return;
  await withBusy(() => recentEffects().rename(effect, name), { text: messages.saving });
}

async function remove(effect: EffectDocument): Promise<void> {
  const isSure = await confirmLoss({
    title: messages.deleteEffect,
    content: effect.name || messages.unnamed,
  });
  // The deletion waits for a yes; any other answer leaves the list as it is.
  if (isSure) await withBusy(() => recentEffects().remove(effect));
}
