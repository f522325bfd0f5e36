/*
 * Puts documents for panels side by side as moving pictures. The lists are made once when the
 * module loads, from the matrix effects, from sample texts and from two categories of ready
 * documents. Panel draws any one of them at 32 by 16, and named makes a gallery state out of a
 * whole list.
 */
import { matrixEffects } from '../../device/families/matrixEffects';
import { studio } from '../../light/picture/studio';
import { newAnimation } from '../../panel/animations/animations';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { effectsOfCategory, newDocument } from '../../panel/documents/EffectDocument';
import { LivePicture } from '../canvas/LivePicture';
import type { GalleryEntry } from '../gallery/GalleryEntry';

/**
 * The effects of all families become one flat list. Each plays in the first direction it offers,
 * or forward if it offers none. Those in rhythm mode get a longer name, since the name is both
 * caption and key.
 */
const builtIn = matrixEffects
  .flatMap(({ effects }) => effects)
  .map(({ mode, number, name, directions: [direction = 'forward'] }) =>
    newDocument(
      'basic',
      newAnimation('LumetLfx', {
        lfxModeType: mode,
        lfxModeId: number,
        useDefaultGradient: true,
        direction,
      }),
      mode === 'rhythm' ? `${name}, with music` : name,
    ),
  );

/**
 * One text at four heights, with letters, an umlaut, an emoji and Chinese characters. Two sizes
 * also try an option: 12 sets a gradient and 16 another font.
 */
const texts = [8, 10, 12, 16].map((fontSize) =>
  newDocument(
    'text',
    newAnimation('DotMatrixText', {
      text: 'Hello, Äpfel 19 ❤️ 你好',
      fontSize,
      fontFamily: fontSize === 16 ? 'SongBold' : undefined,
      gradientId: fontSize === 12 ? 0 : undefined,
    }),
    `${fontSize} lights high`,
  ),
);

const basic = effectsOfCategory('basic');
const musical = effectsOfCategory('musical');

/**
 * Half the width as height matches the 32 by 16 lights.
 */
function Panel({ document, width }: { document: EffectDocument; width: number }) {
  return (
    <div style={{ width, height: width / 2 }}>
      <LivePicture
        studio={studio}
        drawing="document"
        settings={{ document, width: 32, height: 16 }}
        isMoving
        label={document.name}
      />
    </div>
  );
}

const row = { display: 'flex', flexWrap: 'wrap', gap: 8 } as const;

/**
 * Returns a component, as a state must be one. It is called once for each list while the module
 * loads, so React meets the same component at each render.
 */
const named = (documents: readonly EffectDocument[]) => () => (
  <div style={row}>
    {documents.map((document) => (
      <figure key={document.name} style={{ width: 104, margin: 0 }}>
        <Panel document={document} width={104} />
        <figcaption>{document.name}</figcaption>
      </figure>
    ))}
  </div>
);

/**
 * All at once keeps its three lists as separate arrays: React compares keys only within one array,
 * so a name may appear again in another list.
 */
export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Documents for panels',
  states: {
    Effects: named(basic),
    'With music': named(musical),
    Texts: named(texts),
    'Built into a matrix': named(builtIn),
    'All at once': () => (
      <div style={row}>
        {/* Some of those that are built in have the name of another one. */}
        {[basic, musical, builtIn].map((documents) =>
          documents.map((document) => <Panel key={document.name} document={document} width={64} />),
        )}
      </div>
    ),
  },
};
