/*
 * Shows the network setup of a light as a page of its own. It hands the light's controller to the
 * view, offers the questions and answers where documents can be shown, and closes itself when the
 * view is done.
 */
import { Button } from '../../common/button/Button';
import { hasDocuments, openDocument } from '../../common/webView/documents';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import type { network } from '../pages';
import { NetworkView } from './NetworkView';

export const NetworkPage = ({ light: { controller } }: PropertiesOf<typeof network>) => {
  const page = usePage();
  // Comes after usePage, since hooks have to run in the same order at each rendering.
  if (!controller) return null;
  return (
    <NetworkView
      title={messages.wifiConfiguration}
      actions={
        hasDocuments() && (
          <Button isCompact kind="plain" onPress={() => openDocument('faq', messages.faq)}>
            {messages.faq}
          </Button>
        )
      }
      controller={controller}
      leaveText={messages.back}
      onDone={() => page.close()}
    />
  );
};
