/*
 * Shows the catalogue picture of a model once it is near the visible part of the page, and a
 * drawing of its family until then. Nearness starts the request in an effect; the address of the
 * finished picture arrives through an observable map, which renders this component again. Without
 * an address, be it still loading, failed or empty, the drawing stays.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { madeOnce } from '../../base/madeOnce';
import { ProductPicture, type ProductPictureProps } from '../../common/picture/ProductPicture';
import { useNearness } from '../../common/scroll/useNearness';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
import type { Platform } from '../../platform/Platform';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import styles from './ModelPicture.module.css';
import { ModelPictures } from './ModelPictures';

export interface ModelPictureProps extends Omit<ProductPictureProps, 'drawing'> {
  model: DeviceModel;
}

const picturesOf = madeOnce((platform: Platform) => new ModelPictures(platform));

/** The maker's picture of a model; until it is there, and without a cloud, a drawing of its kind. */
export const ModelPicture = observer(({ model, ...drawn }: ModelPictureProps) => {
  const box = useRef<HTMLSpanElement>(null);
  const isNear = useNearness(box, '50%');
  const pictures = picturesOf(services.get(PlatformService));
  const { imageUrl } = model;
  useEffect(() => {
    // The promise can be dropped, since `want` catches and logs its own failures. After a failure,
    // this picture asks again only when the effect runs anew.
    if (isNear) void pictures.want(imageUrl);
  }, [isNear, pictures, imageUrl]);
  const url = pictures.urls.get(imageUrl);
  return (
    <span ref={box} className={styles.box}>
      {url ? (
        <img src={url} alt="" draggable={false} className={styles.picture} />
      ) : (
        <ProductPicture drawing={familyOf(model).picture} {...drawn} />
      )}
    </span>
  );
});
