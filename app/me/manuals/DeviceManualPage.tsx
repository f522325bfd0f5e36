/*
 * Shows the manual of a controller model as a row of picture pages and marks the page that suits
 * the user's light. The fetched manual passes through FetchedView to Pages, which settles the
 * marked page and what a full upward pull does. Both that pull and the button on a page open the
 * same details page.
 */
import { observer } from 'mobx-react-lite';
import { clamp } from '../../base/interpolation';
import { logDebug } from '../../base/log';
import { CloudClientService } from '../../cloud/CloudClient';
import { ApiException, CloudCode, payloadOf } from '../../cloud/CloudResponse';
import { askForDeviceManual, type DeviceManual, type ManualPage } from '../../cloud/manualRecords';
import { Button } from '../../common/button/Button';
import { ManualIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { NetworkPicture } from '../../common/picture/NetworkPicture';
import { Fetched } from '../../common/state/Fetched';
import { FetchedView } from '../../common/state/FetchedView';
import { EmptyState } from '../../common/state/StateView';
import { messages } from '../../l10n/messages';
import type { manual } from '../../light/pages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { manualDetail } from '../pages';
import styles from './DeviceManualPage.module.css';
import { PicturePages } from './PicturePages';

/**
 * Stands in for a manual that doesn't exist. Having no pages, it leads to the empty state instead
 * of a failure.
 */
const none: DeviceManual = { title: '', pages: [] };

/** A refusal means that there is no manual for the model. */
async function fetchManual(model: number): Promise<DeviceManual> {
  const answer = await askForDeviceManual(services.get(CloudClientService), model);
  // Without an answer nothing is known about the manual, so this has to fail rather than pass for
  // a missing one. An answer that carries no payload falls through to `none`.
  if (answer.code === CloudCode.noAnswer) throw new ApiException(answer);
  return payloadOf(answer) ?? none;
}

/** How to set up and use a controller, in pictures. */
export const DeviceManualPage = observer(({ model, page }: PropertiesOf<typeof manual>) => {
  const fetched = useModel(
    () =>
      new Fetched(async () => {
        const found = await fetchManual(model);
        logDebug('DeviceManualPage', `initPageIndex: ${pageIn(found, page)}, ${page}`);
        return found;
      }),
  );
  return (
    <PageFrame title={fetched.value?.title || messages.tutorial} isFixed isUnpadded>
      <FetchedView of={fetched}>{(found) => <Pages manual={found} own={page} />}</FetchedView>
    </PageFrame>
  );
});

/**
 * Keeps a wanted page within the manual: with 3 pages, 5 becomes 2. The inner maximum keeps the
 * upper bound at 0 for a manual without pages, where it would be -1, and a missing wish counts as
 * 0.
 */
const pageIn = ({ pages }: DeviceManual, wanted = 0) =>
  clamp(wanted, 0, Math.max(pages.length - 1, 0));

interface PagesProps {
  manual: DeviceManual;
  /** The page for the user's own kind of light. */
  own: number | undefined;
}

function Pages({ manual, own }: PagesProps) {
  const { title, pages } = manual;
  if (pages.length === 0) {
    return <EmptyState icon={ManualIcon} title={messages.noManualYet} />;
  }
  // No index equals -1, so no page gets the tag if no own page is given or if there is just one
  // page. Otherwise the wish is clamped: with 4 pages, 9 marks the last one, at index 3.
  const marked = own === undefined || pages.length < 2 ? -1 : pageIn(manual, own);
  return (
    <PicturePages
      label={title}
      first={marked}
      pull={{
        way: 'up',
        // Returns what is to happen instead of doing it. Undefined, for a page with missing or
        // empty details, means there is nothing to open.
        onFull: (index) => {
          const page = pages[index];
          return page?.details?.length ? () => showDetails(page) : undefined;
        },
      }}
      pages={pages.map((page, index) => (
        <Page key={page.title} page={page} isOwn={index === marked} />
      ))}
    />
  );
}

function showDetails(page: ManualPage): void {
  void services.get(NavigatorService).open(manualDetail, { page });
}

/**
 * Details may be absent, and the default makes that the same as an empty list: no button, in line
 * with the pull, which offers nothing for such a page either.
 */
function Page({ page, isOwn }: { page: ManualPage; isOwn: boolean }) {
  const { title, image, description, details = [] } = page;
  return (
    <>
      <h2 className={styles.title}>{title}</h2>
      {isOwn && <span className={styles.tag}>{messages.yourKindOfLight}</span>}
      <div className={styles.picture}>
        <NetworkPicture address={image} label={title} fit="contain" fallback={<ManualIcon />} />
      </div>
      <p className={styles.description}>{description}</p>
      {details.length > 0 && (
        <Button kind="secondary" isCompact onPress={() => showDetails(page)}>
          {messages.showDetails}
        </Button>
      )}
    </>
  );
}
