import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import type { colorOrder } from '../../pages';
import { ColorOrderView } from './ColorOrderView';
import { wiringOf } from './wiringOf';

export const ColorOrderPage = ({ light }: PropertiesOf<typeof colorOrder>) => {
  const page = usePage();
  const isWhite = wiringOf(light).shows === 'places';
  return (
    <ColorOrderView
      title={isWhite ? messages.channelCorrection : messages.correctTheColorOfTheLight}
      light={light}
      onDone={() => page.close()}
    />
  );
};
