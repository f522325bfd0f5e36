import { familyOf } from '../../../device/families/familyOf';
import { SceneLightInfoService } from '../../../device/session/SceneLightInfoStore';
import type { Light } from '../../../light/Light';
import { services } from '../../../shell/services';
import { builtInPicture, lightBarsPicture, usualPicture } from './builtInPictures';
import type { ScenePicture } from './ScenePicture';

/** The place that a light is shown in; that of a group is the place of its first member in reach. */
export function pictureOf(
  { model, devices }: Light,
  lastScenes = services.get(SceneLightInfoService),
): ScenePicture {
  if (familyOf(model).isBuiltIn) return lightBarsPicture;
  const device = devices.find(({ isConnected }) => isConnected) ?? devices[0];
  return (device && builtInPicture(lastScenes.pictureOf(device))) ?? usualPicture;
}
