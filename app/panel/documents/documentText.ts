import { map } from '../../base/json';
import { FilterMode } from '../../device/enumerations';
import { type Animation, emptyAnimation, isAnimationName, kinds } from './animations';
import { type AnimationLayer, type EffectDocument, newLayer } from './EffectDocument';
import { DocumentCategory, LayerBlendMode } from './enumerations';
import { readExactly, writeExactly } from './exactJson';
import {
  codeOf,
  fields,
  list,
  nameOr,
  number,
  or,
  packAhead,
  perhaps,
  type Stored,
  words,
} from './stored';

/** Drawings of one board and of several have the same name in files. */
const GRAFFITI = 'Graffiti';

const animation: Stored<Animation> = {
  read: (json) => {
    const { name, parameters } = map(json);
    const hasBoards = name === GRAFFITI && 'boards' in map(parameters);
    const known = hasBoards ? 'Pixel Art' : name;
    if (!isAnimationName(known)) return emptyAnimation;
    return { name: known, parameters: kinds[known].stored.read(parameters) } as Animation;
  },
  write: ({ name, parameters }) => {
    if (name === 'Empty') return '{"name":"Empty","parameters":{}}';
    const stored = kinds[name].stored as Stored<unknown>;
    const written = name === 'Pixel Art' ? GRAFFITI : name;
    return `{"name":${words.write(written)},"parameters":${stored.write(parameters)}}`;
  },
};

const knownLayer = fields(
  {
    animation,
    blend: or('normal', nameOr('normal', LayerBlendMode)),
    filter: codeOf(FilterMode),
    fps: or(20, number),
  },
  { blend: 'blend_mode', filter: 'filter_mode' },
);

const isKnown = (name: unknown): boolean => name === emptyAnimation.name || isAnimationName(name);

const keptLayer = (unknownLayer: string): AnimationLayer =>
  newLayer({ ...emptyAnimation, parameters: { speed: 0, unknownLayer } });

const unknownIn = ({ animation }: AnimationLayer): string | undefined =>
  animation.name === 'Empty' ? animation.parameters.unknownLayer : undefined;

const layer: Stored<AnimationLayer> = {
  read: (json) => {
    if (!isKnown(words.read(map(map(json).animation).name))) return keptLayer(writeExactly(json));
    const { animation, ...settings } = knownLayer.read(json);
    return newLayer(animation, settings);
  },
  write: (value) => unknownIn(value) ?? knownLayer.write(value),
};

const document = fields(
  {
    name: perhaps(words),
    category: nameOr('basic', DocumentCategory),
    layers: list(layer),
  },
  { layers: 'animation_layers' },
);

/** Throws if the text is broken. Layers that this version of the app doesn't know are kept. */
export function readDocument(text: string): EffectDocument {
  const read = document.read(JSON.parse(text));
  if (!read.layers.some(unknownIn)) return read;
  const written = map(readExactly(text)).animation_layers as unknown[];
  const layers = read.layers.map((each, index) =>
    unknownIn(each) ? keptLayer(writeExactly(written[index])) : each,
  );
  return { ...read, layers };
}

/** A video has so many frames that writing it all at once would be felt: `writeDocument` is quick after this. */
export async function prepareToWrite({ layers }: EffectDocument): Promise<void> {
  for (const { animation } of layers) {
    if (animation.name === 'Gif' || animation.name === 'Video') {
      await packAhead(animation.parameters.frames);
    }
  }
}

/** Everything but its number, and which layers are hidden. */
export const writeDocument = (value: EffectDocument): string => document.write(value);

/** Nothing else in the file changes, whatever a later version of the app has written there. */
export const renameDocument = (text: string, name: string): string =>
  writeExactly({ ...map(readExactly(text)), name });

/** Whether saving one in the place of the other would change anything. */
export const isSameDocument = (one: EffectDocument, other: EffectDocument): boolean =>
  one === other || (one.id === other.id && writeDocument(one) === writeDocument(other));
