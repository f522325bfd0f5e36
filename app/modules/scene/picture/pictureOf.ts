import { useEffect } from 'react';
import { CloudClientService } from '../../../cloud/CloudClient';
import { familyOf } from '../../../device/families/familyOf';
import { sceneImageOf } from '../../../device/session/sceneLightInfo';
import type { Light } from '../../../light/Light';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { builtInPicture, lightBarsPicture, usualPicture } from './builtInPictures';
import { DownloadedPictures } from './DownloadedPictures';
import type { ScenePicture } from './ScenePicture';

let shared: DownloadedPictures | undefined;

/** For all pages: each picture is loaded once. */
export function downloadedPictures(): DownloadedPictures {
  const { http, files } = services.get(PlatformService);
  shared ??= new DownloadedPictures({ cloud: services.get(CloudClientService), http, files });
  return shared;
}

function pictureIdOf({ speaker }: Light): number {
  return speaker ? sceneImageOf(speaker) : usualPicture.imageId;
}

/** The place that a light is shown in; the usual one until its own has been loaded. */
export function pictureOf(light: Light): ScenePicture {
  if (familyOf(light.model).isBuiltIn) return lightBarsPicture;
  const imageId = pictureIdOf(light);
  return builtInPicture(imageId) ?? downloadedPictures().find(imageId) ?? usualPicture;
}

/** A light's picture for a component, which also has it loaded. */
export function usePictureOf(light: Light): ScenePicture {
  const imageId = pictureIdOf(light);
  useEffect(() => {
    if (!builtInPicture(imageId)) void downloadedPictures().load(imageId);
  }, [imageId]);
  return pictureOf(light);
}
