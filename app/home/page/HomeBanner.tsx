import { useRef, useState } from 'react';
import type { BannerImage } from '../../cloud/AppInfo';
import { PressableArea } from '../../common/button/PressableArea';
import { PageDots } from '../../common/pager/PageDots';
import { webView } from '../../common/pages';
import { BannerPicture } from '../../common/picture/BannerPicture';
import { isWebAddress, NetworkPicture } from '../../common/picture/NetworkPicture';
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
  return (
    <div className={styles.banner}>
      <div ref={pager} className={styles.pager} onScroll={follow}>
        {images.map((image, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice
          <Picture key={place} image={image} />
        ))}
      </div>
      {images.length > 1 && (
        <PageDots count={images.length} current={current} className={styles.dots} />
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
