import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { MaterialGrid } from '../../../light/materials/MaterialGrid';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import { material, type materials } from '../../pages';

/** All moving pictures that come with the app, for lights that have no tab for them. */
export const MaterialsPage = ({ light, layout }: PropertiesOf<typeof materials>) => (
  <PageFrame title={messages.materials} isWide>
    <MaterialGrid
      panel={layout}
      onChoose={(name) =>
        void services.get(NavigatorService).open(material, { light, layout, name })
      }
    />
  </PageFrame>
);
