/*
 * Lists the settings of a scene light in groups and leaves the drawing to the shared settings
 * page. Most of the rows are shared ones; where this kind of light needs another condition, a row
 * is copied with its own isShown, and the shared row stays untouched for other pages.
 */
import { familyOf } from '../../device/families/familyOf';
import { hasExtendedFeature } from '../../device/session/deviceFeatures';
import { firmwareRows } from '../../light/firmware/firmwareRows';
import type { Light } from '../../light/Light';
import { codeRow } from '../../light/settings/codeRow';
import { colorOrderRow } from '../../light/settings/colorOrder/colorOrderRow';
import { controllerSettings } from '../../light/settings/controllerSettings';
import { moreRow } from '../../light/settings/more/moreRow';
import { nameRow } from '../../light/settings/nameRow';
import { pixelCountRow } from '../../light/settings/pixelCountRow';
import { powerOnEffectRow } from '../../light/settings/powerOnEffect/powerOnEffectRow';
import { remoteControlRow } from '../../light/settings/remoteControlRow';
import { SettingsPage } from '../../light/settings/SettingsPage';
import type { SettingsRow } from '../../light/settings/SettingsRow';
import { timersRow } from '../../light/settings/timersRow';
import { hasPicture, pictureRow } from './picture/pictureRow';

/**
 * Built-in families don't get the rows for pixel count, color order and the further settings.
 */
const isForUser = ({ model }: Light) => !familyOf(model).isBuiltIn;
/**
 * One device with the extended feature is enough for the whole light.
 */
const isExtended = ({ devices }: Light) => devices.some(hasExtendedFeature);
/** For lights without a picture: the picture would tell their name and code. */
const hasNoPicture = (light: Light) => !hasPicture(light);

/**
 * The order here is the order on the page.
 */
const groups: readonly (readonly SettingsRow[])[] = [
  [pictureRow],
  [
    { ...nameRow, isShown: hasNoPicture },
    { ...codeRow, isShown: hasNoPicture },
  ],
  [
    {
      ...pixelCountRow,
      // The copy replaces the row's own condition, so that one has to be asked explicitly or it
      // would be lost.
      isShown: (light) => isForUser(light) && pixelCountRow.isShown(light),
    },
    { ...remoteControlRow, isShown: isExtended },
    {
      ...colorOrderRow,
      // Just a clear false hides the row; a light whose settings leave hasColorOrder undefined
      // still goes on to the row's own condition.
      isShown: (light) =>
        isForUser(light) &&
        controllerSettings(light).hasColorOrder !== false &&
        colorOrderRow.isShown(light),
    },
  ],
  [timersRow, { ...powerOnEffectRow, isShown: isExtended }],
  firmwareRows,
  [{ ...moreRow, isShown: isForUser }],
];

export const SceneSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
