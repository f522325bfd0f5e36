import { Backdrop } from './Backdrop';
import styles from './BannerPicture.module.css';
import { ProductPicture } from './ProductPicture';

const rose = [0xffff3d6e, 0xffff8a3d];
const sea = [0xff2bffb1, 0xff2bbdff];
const dusk = [0xff2bbdff, 0xff7a5cff, 0xffff5cc8, 0xffff8a3d];

/** A wide picture of lights at night, where no picture of the day has come. */
export function BannerPicture() {
  return (
    <div aria-hidden className={styles.banner}>
      <Backdrop kind="stage" />
      <div className={styles.small}>
        <ProductPicture drawing="lamp" colors={rose} />
      </div>
      <div className={styles.large}>
        <ProductPicture drawing="strip" colors={dusk} />
      </div>
      <div className={styles.small}>
        <ProductPicture drawing="lightBar" colors={sea} />
      </div>
    </div>
  );
}
