/*
 * Shows one picture at a time from a list, and keeps the place of the chosen one as its only
 * state. Both the pager and the button with the dots write that place, and both read it back after
 * it has been limited to the present list. A picture that has a usable web address opens it in the
 * app's web view when pressed.
 */
import { useState } from 'react';
import type { BannerImage } from '../../cloud/AppInfo';
import { PressableArea } from '../../common/button/PressableArea';
import { PageDots } from '../../common/pager/PageDots';
import { PagePager } from '../../common/pager/PagePager';
import { webView } from '../../common/pages';
import { BannerPicture } from '../../common/picture/BannerPicture';
import { isWebAddress, NetworkPicture } from '../../common/picture/NetworkPicture';
import { messages } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import styles from './HomeBanner.module.css';

/** Pictures that the maker shows on the home page, to swipe through; some lead to a web page. */
export function HomeBanner({ images }: { images: readonly BannerImage[] }) {
  // May point past the end once the list has shrunk: with 2 chosen and two pictures left, current
  // becomes 1. The button counts on from current, not from this, and wraps around, so the last of
  // three leads to 0.
  const [chosen, setChosen] = useState(0);
  // Other pictures may have come, and fewer of them.
  const current = Math.min(chosen, images.length - 1);
  return (
    <div className={styles.banner}>
      <div className={styles.pictures}>
        <PagePager
          selected={current}
          onSelect={setChosen}
          pages={images.map((image, place) => ({
            key: String(place),
            content: <Picture image={image} />,
          }))}
        />
      </div>
      {images.length > 1 && (
        // A mouse can't swipe.
        <PressableArea
          label={messages.next}
          className={styles.turner}
          onPress={() => setChosen((current + 1) % images.length)}
        >
          <PageDots count={images.length} current={current} className={styles.dots} />
        </PressableArea>
      )}
    </div>
  );
}

/**
 * A missing target becomes an empty string, so that a single check covers both no address and a
 * bad one.
 */
function Picture({ image: { imageUrl, target = '' } }: { image: BannerImage }) {
  const picture = <NetworkPicture address={imageUrl} label="" fallback={<BannerPicture />} />;
  // Has to come before new URL(target) below, which throws on what it can't parse and would take
  // the whole banner down.
  if (!isWebAddress(target)) return <div className={styles.picture}>{picture}</div>;
  const open = () => services.get(NavigatorService).open(webView, { webUrl: target });
  return (
    <PressableArea
      className={styles.picture}
      label={new URL(target).hostname}
      onPress={() => void open()}
    >
      {picture}
    </PressableArea>
  );
}
