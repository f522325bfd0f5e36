import type { LitPlace } from '../../../light/picture/strip/paintPlace';

/** The place that a strip lights, drawn so that the light shines through from behind. */
export interface ScenePicture {
  readonly imageId: number;
  /** In the language of the app. */
  readonly title: () => string;
  /** For lights with colors or white. */
  readonly single: SceneLayer;
  /** For lights with both. */
  readonly dual: SceneLayer;
}

export interface SceneLayer extends LitPlace {
  /** The address of the picture. Where the picture is translucent, the light is seen. */
  readonly image: string;
}
