/*
 * Provides the settings row that shows a light in its place, with its name and device code below.
 * Pressing the name starts renaming. The button for another place is there only if the place isn't
 * built in and one of the light's devices supports the settings flag; it gathers the offered,
 * downloaded and current pictures, asks for one of them and has the id of the answer set on the
 * light.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { PressableArea } from '../../../common/button/PressableArea';
import { EditIcon, PictureIcon } from '../../../common/icon/icons';
import { familyOf } from '../../../device/families/familyOf';
import { supportsSettingsFlag } from '../../../device/session/deviceFeatures';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { readableCode } from '../../../light/settings/codeRow';
import { controllerSettings } from '../../../light/settings/controllerSettings';
import { renameLight } from '../../../light/settings/nameRow';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { offeredPictures } from './builtInPictures';
import { choosePicture } from './choosePicture';
import { downloadedPictures, pictureOf, usePictureOf } from './pictureOf';
import styles from './pictureRow.module.css';
import { SceneView } from './SceneView';

/** Not where its maker knows the place. */
const canBeChosen = ({ model, devices }: Light) =>
  !familyOf(model).isBuiltIn && devices.some(supportsSettingsFlag);

/**
 * Only an explicit false hides the picture; settings that say nothing about it let it show.
 */
export const hasPicture = (light: Light) => controllerSettings(light).hasPicture !== false;

/** The place in which the light is shown, and which light it is. */
export const pictureRow: SettingsRow = {
  key: 'picture',
  isShown: hasPicture,
  content: observer(({ light }) => (
    <div className={styles.card} data-scheme="dark">
      <SceneView light={light} picture={usePictureOf(light)} className={styles.picture} />
      {canBeChosen(light) && (
        <Button
          kind="secondary"
          isCompact
          icon={PictureIcon}
          className={styles.button}
          onPress={() => void changePicture(light)}
        >
          {messages.changeScene}
        </Button>
      )}
      <div className={styles.light}>
        <PressableArea
          label={messages.labelWithValue(messages.renameDevice, light.name)}
          className={styles.name}
          onPress={() => void renameLight(light)}
        >
          <span>{light.name}</span>
          <EditIcon />
        </PressableArea>
        <p>{messages.labelWithValue(messages.deviceCode, readableCode(light) ?? '')}</p>
      </div>
    </div>
  )),
};

async function changePicture(light: Light): Promise<void> {
  // Taken before the wait below, so the sheet marks the picture that was in use when the button
  // was pressed.
  const shown = pictureOf(light);
  // If the downloaded ones can't be had, the empty list lets the sheet open with the remaining
  // pictures.
  const downloaded = await downloadedPictures()
    .all()
    .catch(() => []);
  // Pictures that the maker has given to a light stay at hand.
  const pictures = [...new Set([...offeredPictures, ...downloaded, shown])];
  // The set has dropped `shown` if it was there already, otherwise it is the last card: with three
  // offered, none downloaded and the esports picture in use, there are four. Being the same
  // object, it is recognized as the one in use.
  const chosen = await choosePicture(light, pictures, shown);
  // Nothing is sent when the sheet was closed without a choice.
  if (chosen) await light.change((device) => device.setSceneImage(chosen.imageId));
}
