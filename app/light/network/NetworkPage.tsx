import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import type { network } from '../pages';
import { NetworkView } from './NetworkView';

export const NetworkPage = ({ light: { controller } }: PropertiesOf<typeof network>) => {
  const page = usePage();
  if (!controller) return null;
  return (
    <NetworkView
      title={messages.wifiConfiguration}
      controller={controller}
      leaveText={messages.back}
      onDone={() => page.close()}
    />
  );
};
