import styles from './Illustration.module.css';
import { type IllustrationDesign, type IllustrationName, illustrations } from './illustrations';
import { ProductPicture } from './ProductPicture';
import type { ProductDrawing } from './productDrawings';

export interface IllustrationProps {
  name: IllustrationName;
  /** Where it tells of a certain light: what that looks like. */
  product?: ProductDrawing;
  /** In pixels; the height follows. */
  width?: number;
  className?: string | undefined;
}

/** A picture for an empty list, a step or a result. The text beside it says what it means. */
export function Illustration({ name, product, width = 200, className }: IllustrationProps) {
  const design: IllustrationDesign = illustrations[name];
  const { isOn, badge: Badge, tone = 'accent', colors } = design;
  const products = product ? [product] : design.products;
  const classes = [styles.illustration, products.length > 1 && styles.several, className];
  return (
    <div aria-hidden className={classes.filter(Boolean).join(' ')} style={{ width }}>
      <div className={styles.ground} />
      {products.map((drawing) => (
        <div key={drawing} className={styles.product}>
          <ProductPicture drawing={drawing} isOn={isOn} {...(colors && { colors })} />
        </div>
      ))}
      {Badge && (
        <span className={`${styles.badge} ${styles[tone]}`}>
          <Badge />
        </span>
      )}
    </div>
  );
}
