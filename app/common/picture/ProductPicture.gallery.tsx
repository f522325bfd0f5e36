/*
 * Draws every product once for each state of its light: several colors, one, none given, off and
 * unknown. A small factory turns a state into an entry, and the drawings come from the table's own
 * keys.
 */
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ProductPicture } from './ProductPicture';
import styles from './pictures.gallery.module.css';
import { type ProductDrawing, productDrawings } from './productDrawings';

const drawings = Object.keys(productDrawings) as ProductDrawing[];
const sunset = [0xffff3d6e, 0xffff8a3d, 0xffffd23d, 0xff7a5cff, 0xff2bbdff];

/**
 * With `'unknown'`, `ProductPicture` marks the drawing as off yet still asks for a shining glow;
 * with `false` it asks for a dark one.
 */
function grid(isOn: boolean | 'unknown', colors?: number[]) {
  return () => (
    <div className={styles.grid}>
      {drawings.map((drawing) => (
        <div key={drawing} className={styles.card}>
          <ProductPicture drawing={drawing} isOn={isOn} {...(colors && { colors })} />
        </div>
      ))}
    </div>
  );
}

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'ProductPicture',
  states: {
    'Many colors': grid(true, sunset),
    'One color': grid(true, [0xff2bd9ff]),
    'Colors unknown': grid(true),
    Off: grid(false, sunset),
    'Nobody knows': grid('unknown'),
  },
};
