/*
 * Shows every illustration under its name, and how a network picture looks when its address is
 * refused. The first entry reads the names from the table itself, so a new illustration turns up
 * here by itself.
 */
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { Illustration } from './Illustration';
import { type IllustrationName, illustrations } from './illustrations';
import { NetworkPicture } from './NetworkPicture';
import { ProductPicture } from './ProductPicture';
import styles from './pictures.gallery.module.css';

/**
 * Parses as an address, but its protocol is `data:`. `isWebAddress` lets only `http:` and `https:`
 * pass, so `NetworkPicture` renders no image element and keeps the fallback, with the label and a
 * note that the picture is unavailable.
 */
const DRAWN =
  'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"><rect width="9" height="9"/></svg>';

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Illustration and NetworkPicture',
  states: {
    Illustration: () => (
      <div className={styles.pairs}>
        {(Object.keys(illustrations) as IllustrationName[]).map((name) => (
          <figure key={name} className={styles.figure}>
            <Illustration name={name} width={150} />
            <figcaption>{name}</figcaption>
          </figure>
        ))}
      </div>
    ),
    'NetworkPicture: not an address of the web': () => (
      <div className={styles.card}>
        <NetworkPicture
          address={DRAWN}
          label="Shelf"
          fallback={<ProductPicture drawing="strip" isOn={false} />}
        />
      </div>
    ),
  },
};
