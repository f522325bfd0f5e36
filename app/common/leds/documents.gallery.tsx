import { studio } from '../../light/picture/studio';
import { newAnimation } from '../../panel/documents/animations';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { effectsOfCategory, newDocument } from '../../panel/documents/EffectDocument';
import { LivePicture } from '../canvas/LivePicture';
import type { GalleryEntry } from '../gallery/GalleryEntry';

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

const shown = (documents: readonly EffectDocument[]) => () => (
  <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8 }}>
    {documents.map((document) => (
      <figure key={document.name} style={{ width: 150, margin: 0 }}>
        <div style={{ height: 80 }}>
          <LivePicture
            studio={studio}
            drawing="document"
            settings={{ document, width: 32, height: 16 }}
          />
        </div>
        <figcaption>{document.name}</figcaption>
      </figure>
    ))}
  </div>
);

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Documents for panels',
  states: {
    Effects: shown(effectsOfCategory('basic')),
    'With music': shown(effectsOfCategory('musical')),
    Texts: shown(texts),
  },
};
