import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import type { colorOrder } from '../../pages';
import { ColorOrderView } from './ColorOrderView';

export const ColorOrderPage = ({ light }: PropertiesOf<typeof colorOrder>) => {
  const page = usePage();
  return (
    <ColorOrderView
      title={messages.correctTheColorOfTheLight}
      light={light}
      onDone={() => page.close()}
    />
  );
};
