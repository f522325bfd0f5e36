import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { PictureIcon } from '../../../common/icon/icons';
import { showChoiceSheet } from '../../../common/sheet/showChoiceSheet';
import { familyOf } from '../../../device/families/familyOf';
import { supportsSettingsFlag } from '../../../device/session/deviceFeatures';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { controllerSettings } from '../../../light/settings/controllerSettings';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { offeredPictures } from './builtInPictures';
import { downloadedPictures, pictureOf, usePictureOf } from './pictureOf';
import styles from './pictureRow.module.css';
import type { ScenePicture } from './ScenePicture';
import { SceneView } from './SceneView';

/** Not where its maker knows the place. */
const canBeChosen = ({ model, devices }: Light) =>
  !familyOf(model).isBuiltIn && devices.some(supportsSettingsFlag);

/** The place in which the light is shown. */
export const pictureRow: SettingsRow = {
  key: 'picture',
  isShown: (light) => controllerSettings(light).hasPicture !== false,
  content: observer(({ light }) => (
    <div className={styles.card} data-scheme="dark">
      <SceneView light={light} picture={usePictureOf(light)} className={styles.picture} />
      {canBeChosen(light) && (
        <Button
          kind="secondary"
          isCompact
          icon={PictureIcon}
          className={styles.button}
          onPress={() => void choosePicture(light)}
        >
          {messages.changeScene}
        </Button>
      )}
    </div>
  )),
};

async function choosePicture(light: Light): Promise<void> {
  const shown = pictureOf(light);
  const downloaded = await downloadedPictures()
    .all()
    .catch(() => []);
  const chosen = await showChoiceSheet<ScenePicture>({
    title: messages.changeScene,
    value: shown,
    // Those that the maker has given to a light stay at hand.
    options: [...new Set([...offeredPictures, ...downloaded, shown])].map((picture) => ({
      value: picture,
      label: picture.title(),
    })),
    renderOption: ({ value, label }) => (
      <span className={styles.option}>
        <SceneView light={light} picture={value} className={styles.preview} />
        <span className={styles.title}>{label}</span>
      </span>
    ),
  });
  if (!chosen || chosen === shown) return;
  await light.change((device) => device.setSceneImage(chosen.imageId));
}
