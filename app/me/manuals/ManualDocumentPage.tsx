/*
 * Loads the Markdown text of a mark and renders it with its links and pictures filtered. Each
 * address first passes the URL transform, which completes picture addresses and drops those that
 * fail the check. The components then see either an accepted address or none, and fall back to
 * plain text for the latter.
 */
import { observer } from 'mobx-react-lite';
import Markdown from 'react-markdown';
import { isSecureAddress } from '../../cloud/isSecureAddress';
import { PageFrame } from '../../common/page/PageFrame';
import { Fetched } from '../../common/state/Fetched';
import { FetchedView } from '../../common/state/FetchedView';
import { browserAddress } from '../../platform/browserAddress';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import type { manualDocument } from '../pages';
import { loadDocument } from './loadDocument';
import styles from './ManualDocumentPage.module.css';

/** A text from the cloud: it may lead to secure web pages, and can neither run nor fake anything. */
export const ManualDocumentPage = observer(({ mark }: PropertiesOf<typeof manualDocument>) => {
  const { url, imageRootPath } = mark;
  const fetched = useModel(
    () => new Fetched(() => loadDocument(url, services.get(PlatformService))),
  );
  return (
    <PageFrame>
      <FetchedView of={fetched}>
        {(text) => (
          <article className={styles.document}>
            <Markdown
              skipHtml
              urlTransform={(address, kind) =>
                secure(kind === 'src' ? addressIn(imageRootPath, address) : address)
              }
              components={{
                // A link whose address was dropped keeps its words but can't be pressed.
                a: ({ href, children }) =>
                  href ? (
                    <a href={href} target="_blank" rel="noopener noreferrer">
                      {children}
                    </a>
                  ) : (
                    children
                  ),
                // Without an address the alternative text takes the picture's place. Otherwise the
                // request is sent without a referrer.
                img: ({ src, alt }) =>
                  src ? (
                    <img src={browserAddress(src)} alt={alt ?? ''} referrerPolicy="no-referrer" />
                  ) : (
                    alt
                  ),
              }}
            >
              {text}
            </Markdown>
          </article>
        )}
      </FetchedView>
    </PageFrame>
  );
});

/**
 * Undefined makes the renderer leave the attribute out. The check has to come after joining, since
 * it needs the address that will really be used.
 */
const secure = (address: string) => (isSecureAddress(address) ? address : undefined);

function addressIn(folder: string | undefined, address: string): string {
  // An address that starts with a scheme is complete and must not be put behind the folder.
  const isWhole = /^[a-z][a-z\d+.-]*:/i.test(address);
  if (!folder || isWhole) return address;
  // Trims the slashes on both sides of the joint, so `guide/` and `/img/a.png` give
  // `guide/img/a.png`.
  return `${folder.replace(/\/+$/, '')}/${address.replace(/^\/+/, '')}`;
}
