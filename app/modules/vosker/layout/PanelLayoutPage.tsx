import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import type { panelLayout } from '../pages';
import { PanelLayoutView } from './PanelLayoutView';

export const PanelLayoutPage = ({ light }: PropertiesOf<typeof panelLayout>) => {
  const page = usePage();
  return (
    <PanelLayoutView
      light={light}
      title={messages.ledPanelLayout}
      saveText={messages.save}
      onSaved={() => page.close()}
    />
  );
};
