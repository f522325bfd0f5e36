import { enumeration, type MemberOf } from '../../base/enumeration';
import type { FilterMode } from '../../device/enumerations';
import { type Animation, creativeNames, musicNames, newAnimation } from '../animations/animations';

/** What a document was made as: it leads back to the editor that made it. */
export const DocumentCategory = enumeration('DocumentCategory', {
  basic: 0,
  musical: 1,
  image: 2,
  gif: 3,
  graffiti: 4,
  multiframeGraffiti: 5,
  text: 6,
  video: 7,
});
export type DocumentCategory = MemberOf<typeof DocumentCategory>;

/** How a layer goes together with those below it. */
export const LayerBlendMode = enumeration('LayerBlendMode', {
  normal: 0,
  multiply: 1,
  difference: 2,
  subtract: 3,
  divide: 4,
});
export type LayerBlendMode = MemberOf<typeof LayerBlendMode>;

export interface AnimationLayer {
  /** Files don't have it: what is saved is visible when it is opened again. */
  readonly visible: boolean;
  readonly animation: Animation;
  readonly filter: FilterMode;
  readonly blend: LayerBlendMode;
  readonly fps: number;
}

/**
 * What people make for a panel. Everything in it is plain and never changes in place, so that it goes
 * to workers as it is, and what is the same object is known to look the same: `{ ...layer, fps: 30 }`.
 */
export interface EffectDocument {
  /** The document's row among the recent effects; none before it is saved. */
  readonly id?: number | undefined;
  readonly name: string | undefined;
  readonly category: DocumentCategory;
  /** The lowest first. */
  readonly layers: readonly AnimationLayer[];
}

export const newLayer = (
  animation: Animation,
  settings: Partial<AnimationLayer> = {},
): AnimationLayer => ({
  visible: true,
  filter: 'none',
  blend: 'normal',
  fps: 20,
  ...settings,
  animation,
});

export const newDocument = (
  category: DocumentCategory,
  animation: Animation,
  name?: string,
): EffectDocument => ({ category, name, layers: [newLayer(animation)] });

/** What an editor begins with, by what people want to make, in the order in which they choose from it. */
export const firstDocuments: Readonly<
  Record<Exclude<DocumentCategory, 'basic' | 'musical'>, EffectDocument>
> = {
  image: newDocument('image', newAnimation('Image'), 'Image'),
  gif: newDocument('gif', newAnimation('Gif'), 'GIF'),
  graffiti: newDocument('graffiti', newAnimation('Graffiti'), 'Graffiti'),
  multiframeGraffiti: newDocument('multiframeGraffiti', newAnimation('Pixel Art'), 'Pixel Art'),
  text: newDocument('text', newAnimation('Text'), 'Text'),
  video: newDocument('video', newAnimation('Video'), 'Video'),
};

const builtIn = {
  basic: creativeNames.map((name) => newDocument('basic', newAnimation(name), name)),
  musical: musicNames.map((name) => newDocument('musical', newAnimation(name), name)),
};

/** The effects that the gallery has from the start. */
export const effectsOfCategory = (category: DocumentCategory): readonly EffectDocument[] =>
  category === 'basic' || category === 'musical' ? builtIn[category] : [];
