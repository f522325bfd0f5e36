import { useRef, useState } from 'react';
import type { BannerImage } from '../../cloud/AppInfo';
import { PressableArea } from '../../common/button/PressableArea';
import { scrollBehavior } from '../../common/motion/wantsStillness';
import { PageDots } from '../../common/pager/PageDots';
import { webView } from '../../common/pages';
import { BannerPicture } from '../../common/picture/BannerPicture';
import { isWebAddress, NetworkPicture } from '../../common/picture/NetworkPicture';
import { messages } from '../../l10n/firstMessages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import styles from './HomeBanner.module.css';

/** Pictures that the maker shows on the home page, to swipe through; some lead to a web page. */
export function HomeBanner({ images }: { images: readonly BannerImage[] }) {
  const pager = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(0);
  const follow = () => {
    const { scrollLeft = 0, clientWidth = 1 } = pager.current ?? {};
    setCurrent(Math.round(scrollLeft / clientWidth));
  };
  /** A mouse can't swipe. */
  const turn = () => {
    const { clientWidth = 0 } = pager.current ?? {};
    const next = (current + 1) % images.length;
    pager.current?.scrollTo({ left: next * clientWidth, behavior: scrollBehavior() });
  };
  return (
    <div className={styles.banner}>
      <div ref={pager} className={styles.pager} onScroll={follow}>
        {images.map((image, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice
          <Picture key={place} image={image} />
        ))}
      </div>
      {images.length > 1 && (
        <PressableArea label={messages.next} className={styles.turner} onPress={turn}>
          <PageDots count={images.length} current={current} className={styles.dots} />
        </PressableArea>
      )}
    </div>
  );
}

function Picture({ image: { imageUrl, target = '' } }: { image: BannerImage }) {
  const picture = <NetworkPicture address={imageUrl} label="" fallback={<BannerPicture />} />;
  if (!isWebAddress(target)) return <div className={styles.page}>{picture}</div>;
  const open = () => services.get(NavigatorService).open(webView, { webUrl: target });
  return (
    <PressableArea
      className={styles.page}
      label={new URL(target).hostname}
      onPress={() => void open()}
    >
      {picture}
    </PressableArea>
  );
}
