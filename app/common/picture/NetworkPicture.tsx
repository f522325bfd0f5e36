import { type CSSProperties, type ReactNode, useState } from 'react';
import { parseUrl } from '../../base/parseUrl';
import { messages } from '../../l10n/firstMessages';
import { browserAddress } from '../../platform/browserAddress';
import styles from './NetworkPicture.module.css';

export interface NetworkPictureProps {
  address: string | undefined;
  /** What the picture shows; empty when the text beside it says the same. */
  label: string;
  /** Stands in while the picture loads, and for good when it can't be shown. */
  fallback?: ReactNode;
  fit?: 'cover' | 'contain';
}

/** Addresses come from outside: nothing but the web's own may be opened. */
export function isWebAddress(address: string): boolean {
  return /^https?:$/.test(parseUrl(address)?.protocol ?? '');
}

/** A picture from the network that fills its box. */
export function NetworkPicture({
  address = '',
  label,
  fallback,
  fit = 'cover',
}: NetworkPictureProps) {
  const [ended, setEnded] = useState<{ address: string; isShown: boolean }>();
  const canLoad = isWebAddress(address);
  const isEnded = !canLoad || ended?.address === address;
  const isShown = canLoad && isEnded && ended?.isShown === true;

  return (
    <span
      className={styles.picture}
      style={{ '--fit': fit } as CSSProperties}
      data-loading={isEnded ? undefined : true}
    >
      <span
        className={styles.fallback}
        data-hidden={isShown || undefined}
        {...(isEnded &&
          !isShown &&
          label && { role: 'img', 'aria-label': `${label}. ${messages.pictureUnavailable}` })}
      >
        {fallback}
      </span>
      {canLoad && (
        <img
          key={address}
          src={browserAddress(address)}
          alt={isShown ? label : ''}
          className={styles.image}
          data-shown={isShown || undefined}
          loading="lazy"
          decoding="async"
          referrerPolicy="no-referrer"
          draggable={false}
          onLoad={() => setEnded({ address, isShown: true })}
          onError={() => setEnded({ address, isShown: false })}
        />
      )}
    </span>
  );
}
