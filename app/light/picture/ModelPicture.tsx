import { NetworkPicture } from '../../common/picture/NetworkPicture';
import { ProductPicture, type ProductPictureProps } from '../../common/picture/ProductPicture';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';

export interface ModelPictureProps extends Omit<ProductPictureProps, 'drawing' | 'label'> {
  model: DeviceModel;
}

/** The catalogue names pictures by their path at the maker's. */
function addressOf({ imageUrl }: DeviceModel): string | undefined {
  const { cloudAddress } = services.get(PlatformService).settings;
  return imageUrl && cloudAddress ? new URL(imageUrl, cloudAddress).href : undefined;
}

/** The maker's picture of a model; until it is there, and without a cloud, a drawing of its kind. */
export const ModelPicture = ({ model, ...drawn }: ModelPictureProps) => (
  <NetworkPicture
    address={addressOf(model)}
    label=""
    fit="contain"
    isPlain
    fallback={<ProductPicture drawing={familyOf(model).picture} {...drawn} />}
  />
);
