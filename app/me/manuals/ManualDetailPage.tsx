/*
 * Shows the detail pictures of one manual page, with buttons laid over the places that can be
 * explained. Each button opens the document of its mark, and pulling down closes the page again.
 * The position of a mark is given in the picture's own pixels and turned into percentages, so it
 * holds at any display size.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import type { ManualDetail, ManualMark } from '../../cloud/manualRecords';
import { PressableArea } from '../../common/button/PressableArea';
import { ManualIcon, PointerIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { NetworkPicture } from '../../common/picture/NetworkPicture';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { type manualDetail, manualDocument } from '../pages';
import styles from './ManualDetailPage.module.css';
import { markColor } from './markColor';
import { PicturePages } from './PicturePages';

/** Pictures with places to touch, each of which explains something. */
export const ManualDetailPage = observer(({ page }: PropertiesOf<typeof manualDetail>) => {
  // The handle of the screen itself, needed for closing it. The `page` property is the manual page
  // being shown.
  const own = usePage();
  return (
    <PageFrame title={page.title} isFixed isUnpadded>
      <PicturePages
        label={page.title}
        pages={(page.details ?? []).map((detail) => <Detail key={detail.title} detail={detail} />)}
        pull={{ way: 'down', onFull: () => () => own.close() }}
      />
    </PageFrame>
  );
});

/**
 * The box gets the proportions of the picture. Without that, fitting the picture in would leave
 * margins, and the marks, placed relative to the box, would miss their spots. Offsets serve as
 * keys, so two marks of a picture must not share the same spot.
 */
function Detail({ detail: { title, image, description, marks } }: { detail: ManualDetail }) {
  return (
    <>
      <h2 className={styles.title}>{title}</h2>
      <div className={styles.picture} style={{ aspectRatio: `${image.width} / ${image.height}` }}>
        <NetworkPicture address={image.url} label={title} fit="contain" fallback={<ManualIcon />} />
        {marks.map((mark, index) => (
          <PressableArea
            key={`${mark.offsetX} ${mark.offsetY}`}
            label={messages.explainPlace(index + 1)}
            className={styles.mark}
            style={placeOf(mark, image)}
            onPress={() => void services.get(NavigatorService).open(manualDocument, { mark })}
          >
            <PointerIcon aria-hidden="true" />
          </PressableArea>
        ))}
      </div>
      <p className={styles.description}>{description}</p>
    </>
  );
}

/**
 * An offset of 150 in a picture 600 wide gives 25% from the left. The cast is needed because
 * CSSProperties doesn't know the custom property `--mark`.
 */
const placeOf = (
  { offsetX, offsetY, color }: ManualMark,
  { width, height }: ManualDetail['image'],
) =>
  ({
    left: `${(offsetX / width) * 100}%`,
    top: `${(offsetY / height) * 100}%`,
    '--mark': markColor(color),
  }) as CSSProperties;
