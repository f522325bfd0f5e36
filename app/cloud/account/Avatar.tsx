import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { UserIcon } from '../../common/icon/icons';
import { services } from '../../shell/services';
import { ProfilePictureService } from '../ProfilePicture';
import styles from './Avatar.module.css';

/** The user's picture, as wide as so many pixels. The name beside it says whose it is. */
export const Avatar = observer(({ size }: { size: number }) => {
  const picture = services.get(ProfilePictureService).url;
  return (
    <span
      className={styles.avatar}
      style={{ '--size': `${size}px` } as CSSProperties}
      aria-hidden="true"
    >
      {picture ? <img src={picture} alt="" /> : <UserIcon />}
    </span>
  );
});
