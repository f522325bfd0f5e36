import { map } from '../../base/json';
import { FilterMode } from '../../device/enumerations';
import { type Animation, emptyAnimation, isAnimationName, kinds } from '../animations/animations';
import {
  codeOf,
  fields,
  list,
  nameOr,
  number,
  or,
  perhaps,
  type Stored,
  words,
} from '../animations/stored';
import { changeSettings } from './changeSettings';
import {
  type AnimationLayer,
  DocumentCategory,
  type EffectDocument,
  LayerBlendMode,
  newLayer,
} from './EffectDocument';
import { readExactly, writeExactly } from './exactJson';

/** Drawings of one board and of several have the same name in files. */
const GRAFFITI = 'Graffiti';

const animation: Stored<Animation> = {
  read: (json) => {
    const { name, parameters } = map(json);
    // Older files have nothing of several boards.
    const isSeveral = name === GRAFFITI && !('graffitiBoradValue' in map(parameters));
    const known = isSeveral ? 'Pixel Art' : name;
    if (!isAnimationName(known)) return emptyAnimation;
    return {
      name: known,
      parameters: kinds[known].stored.read(parameters),
    } as Animation;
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

/** Everything but its number, and which layers are hidden. */
export const writeDocument = (value: EffectDocument): string => document.write(value);

/** As it stands in files. */
export const encodeDocument = (value: EffectDocument): Uint8Array =>
  new TextEncoder().encode(writeDocument(value));

/** Nothing else in the file changes, whatever a later version of the app has written there. */
export const renameDocument = (text: string, name: string): string =>
  writeExactly({ ...map(readExactly(text)), name });

const framesOf = ({ animation: { parameters } }: AnimationLayer) =>
  'frames' in parameters ? parameters.frames : undefined;

/** Frames that are the same in both needn't be written to be compared: a video has thousands. */
function withoutFramesOf({ layers }: EffectDocument, document: EffectDocument): EffectDocument {
  const isShared = (layer: AnimationLayer, place: number) => {
    const other = layers[place];
    const frames = framesOf(layer);
    return frames !== undefined && other !== undefined && frames === framesOf(other);
  };
  const left = document.layers.map((layer, place) =>
    isShared(layer, place)
      ? { ...layer, animation: changeSettings(layer.animation, { frames: [] }) }
      : layer,
  );
  return { ...document, layers: left };
}

/** Whether saving one in the place of the other would change anything. */
export function isSameDocument(one: EffectDocument, other: EffectDocument): boolean {
  if (one === other) return true;
  const counts = [one, other].map(({ layers }) =>
    layers.map((layer) => framesOf(layer)?.length).join(),
  );
  if (one.id !== other.id || counts[0] !== counts[1]) return false;
  return writeDocument(withoutFramesOf(other, one)) === writeDocument(withoutFramesOf(one, other));
}
