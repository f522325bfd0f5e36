/*
 * Lists nine scenes that the controller keeps by number: a tap applies one, and the menu renames
 * it or stores the present effects in it. The effects themselves live in the device, while names
 * and the note that a scene was used live in the local rows. That is why storing takes two steps,
 * first the device and then the note, and why a card can only look empty judging by the local
 * side. Both ways of storing, from the tile above and from a card's menu, end in the same
 * confirmed step.
 */
import { observer } from 'mobx-react-lite';
import { logError } from '../../../base/log';
import { Switch } from '../../../common/choice/Switch';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { EditIcon, LoopIcon, SaveIcon } from '../../../common/icon/icons';
import { showToast } from '../../../common/notice/toasts';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { namesOf } from '../slots/namesOf';
import { renameSlot } from '../slots/rename';
import { SlotCard, SlotGrid } from '../slots/SlotCard';
import type { SlotNames } from '../slots/SlotNames';

/**
 * Numbers 0 to 8, as they are sent to the device; a scene without a name of its own is shown with
 * one more, so 0 appears as number 1.
 */
const scenes = Array.from({ length: 9 }, (_, scene) => scene);

/** What all channels showed together at some time comes back at a tap. */
export const ScenesView = observer(({ tabs: { light } }: LightTabProps) => {
  const { scenes: names } = namesOf(light);
  return (
    <SlotGrid>
      <SettingsCard>
        <SettingsTile
          icon={LoopIcon}
          title={messages.scenesLoop}
          trailing={
            <Switch
              label={messages.scenesLoop}
              isSelected={light.speaker?.config.sceneLoopOn === true}
              onChange={(on) => void light.change((device) => device.setSceneLoop(on))}
            />
          }
        />
        <SettingsTile
          icon={SaveIcon}
          title={messages.saveEffectsToScene}
          onPress={() => void chooseScene(light, names)}
        />
      </SettingsCard>
      {scenes.map((scene) => (
        <SlotCard
          key={scene}
          name={names.nameOf(scene)}
          // No light tells what it has stored.
          isEmpty={!names.isUsed(scene)}
          onPress={() => void light.change((device) => device.applySceneSlot(scene))}
          onMenu={() => showMenu(light, names, scene)}
        />
      ))}
    </SlotGrid>
  );
});

/**
 * The title is read once when the sheet opens, unlike in the menus of groups and triggers, which
 * read theirs through a function.
 */
function showMenu(light: Light, names: SlotNames, scene: number): void {
  const rename = {
    icon: EditIcon,
    label: messages.rename,
    onSelect: () => renameSlot(names, scene),
  };
  const save = {
    icon: SaveIcon,
    label: messages.saveEffectsToScene,
    onSelect: () => storeScene(light, names, scene),
  };
  void showActionSheet([rename, save], { title: names.nameOf(scene) });
}

/**
 * Offers all scenes, used ones too; what would be overwritten is only asked about after the
 * choice.
 */
const chooseScene = (light: Light, names: SlotNames) =>
  showActionSheet(
    scenes.map((scene) => ({
      label: names.nameOf(scene),
      onSelect: () => storeScene(light, names, scene),
    })),
    { title: messages.selectAScene },
  );

/** What the scene held before is gone then. */
async function storeScene(light: Light, names: SlotNames, scene: number): Promise<void> {
  const isSure = await showConfirmDialog({
    title: messages.saveEffectsToScene,
    content: messages.wantToCover(names.nameOf(scene)),
  });
  // Closing the dialog without an answer counts as a no, just like declining.
  if (isSure !== true) return;
  const isStored = await light.change((device) => device.storeSceneSlot(scene));
  // If the device didn't take it, the scene must not be marked as used, and no success is shown.
  if (!isStored) return;
  // Runs on its own: the device already holds the scene, so a failure to note it is only logged
  // and the toast still appears. A name given earlier stays.
  void names.noteUse(scene).catch((error) => logError('ScenesView', error));
  showToast(messages.saved, { position: 'bottom' });
}
