import type { Argb } from '../../../base/color';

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

export interface SceneLayer {
  /** Of the image, in the unit of its areas. */
  readonly width: number;
  readonly height: number;
  /** Its address. Where it is translucent, the light is seen. */
  readonly image: string;
  readonly areas: readonly LightArea[];
}

/** One stretch of the light: the effect runs through it from left to right. */
export interface LightArea {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  /** Degrees by which it is turned about its middle. */
  readonly angle: number;
  readonly pixelCount: number;
  /** A glow is the light of a lamp around its middle. */
  readonly shape: 'rectangle' | 'circle' | 'glow';
  /** It shows the white of a light, all others its colors. */
  readonly isWhite: boolean;
  /** What is seen there without any light. */
  readonly placeholder?: Argb;
  /** The part of the light that runs through it, from 0 to 1; all of it if nothing is said. */
  readonly stretch?: readonly [from: number, to: number];
}
