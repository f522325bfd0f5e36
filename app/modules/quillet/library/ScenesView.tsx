/*
 * Lists the recorded scenes of a node, plays one at a tap and offers to rename or delete it from a
 * menu. The tab shows the list with a shortcut to the full page, and that page reuses the same
 * list. The scenes come from the library kept for the controller, while the light tells which of
 * them plays. Changes to a scene go through `change`, which reports a failure to the user.
 */
import { observer } from 'mobx-react-lite';
import type { RefObject } from 'react';
import { Button } from '../../../common/button/Button';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { AddIcon, AnimationIcon, ListLayoutIcon } from '../../../common/icon/icons';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { useStartAt } from '../../../common/scroll/useStartAt';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { deleteAction, renameAction } from '../../../common/sheet/usualActions';
import { EmptyState } from '../../../common/state/StateView';
import type { RecordedScene } from '../../../device/operations/DeviceOperations';
import { newEffect } from '../../../editor/pages';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { allScenes } from '../pages';
import { askKeptName, change } from './change';
import { factsOfScene } from './factsOfScene';
import { KeptList } from './KeptList';
import { KeptRow } from './KeptRow';
import styles from './libraryTab.module.css';
import { libraryOf, type NodeLibrary } from './NodeLibrary';
import { isPlayed, isShown, play, playedOf } from './played';

/** On the tab, a longer list shows only a few at a time. */
const MANY = 6;

/** The scenes that a node has recorded, each at a tap. */
export const ScenesView = observer(({ tabs: { light } }: LightTabProps) => {
  const { controller } = light;
  if (!controller) return null;
  // Not loaded yet counts as none, so the button waits for the list. Six scenes don't bring it up,
  // seven do.
  const count = libraryOf(controller).scenes.value?.length ?? 0;
  return (
    <div className={styles.tab}>
      {count > MANY && (
        <Button
          kind="secondary"
          icon={ListLayoutIcon}
          onPress={() => void services.get(NavigatorService).open(allScenes, { light })}
        >
          {messages.allScenes}
        </Button>
      )}
      <SceneList light={light} library={libraryOf(controller)} />
    </div>
  );
});

interface SceneListProps {
  light: Light;
  library: NodeLibrary;
}

export const SceneList = observer(({ light, library }: SceneListProps) => {
  const navigator = services.get(NavigatorService);
  // Without a page for new effects this is `false`, which React renders as nothing and which adds
  // no property when spread into the empty state.
  const create = navigator.has(newEffect) && (
    <Button
      kind="secondary"
      icon={AddIcon}
      onPress={() => void navigator.open(newEffect, { light })}
    >
      {messages.createScene}
    </Button>
  );
  return (
    <KeptList of={library.scenes}>
      {(scenes) =>
        scenes.length === 0 ? (
          <EmptyState
            icon={AnimationIcon}
            title={messages.noScene}
            hint={messages.noSceneHint}
            {...(create && { action: create })}
          />
        ) : (
          <>
            <Scenes {...{ light, library, scenes }} />
            {create}
          </>
        )
      }
    </KeptList>
  );
});

const Scenes = observer(
  ({ light, library, scenes }: SceneListProps & { scenes: readonly RecordedScene[] }) => {
    // `undefined` while the node plays something of another kind; then no row gets the ref. An id
    // of 0 still matches, as ids are compared and not tested for truth.
    const played = playedOf(light, 'recScene');
    const start = useStartAt<HTMLDivElement>(played);
    return (
      <SettingsCard>
        {scenes.map((scene, index) => (
          <SceneRow
            key={scene.id}
            {...{ light, library, scene }}
            number={index + 1}
            place={scene.id === played ? start : null}
          />
        ))}
      </SettingsCard>
    );
  },
);

interface SceneRowProps {
  light: Light;
  library: NodeLibrary;
  scene: RecordedScene;
  /**
   * The position in the list counted from 1, not the scene's id: the first scene is shown as "01".
   */
  number: number;
  /**
   * Set on the row of the played scene alone, for the list to start at; `null` on the others.
   */
  place: RefObject<HTMLDivElement | null> | null;
}

const SceneRow = observer(({ light, library, scene, number, place }: SceneRowProps) => {
  // Differs from `isShown` below while the node is in `tavNet` mode: the scene isn't marked as
  // playing then, yet it has no menu, because the node returns to it and it must not be deleted.
  const isKept = isPlayed(light, 'recScene', scene.id);
  return (
    <KeptRow
      ref={place}
      {...factsOfScene(scene, number)}
      isPlaying={isShown(light, 'recScene', scene.id)}
      onPress={() => void play(light, 'recScene', scene.id)}
      onMenu={isKept ? undefined : () => showMenu(library, scene)}
    />
  );
});

function showMenu(library: NodeLibrary, scene: RecordedScene): void {
  const rename = async () => {
    const name = await askKeptName(messages.sceneName, scene.name);
    // `undefined` also stands for an unchanged name, so confirming the old one sends nothing to
    // the node.
    if (name !== undefined) await change(() => library.renameScene(scene, name));
  };
  const remove = async () => {
    // The library is only called after a yes, and the scene stays in the list until then.
    const isSure = await confirmLoss({ title: messages.deleteScene, content: scene.name });
    if (isSure) await change(() => library.removeScene(scene));
  };
  void showActionSheet([renameAction(rename), deleteAction(remove)], { title: scene.name });
}
