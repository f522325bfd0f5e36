/*
 * Lets people change the panel of a matrix from its settings. The model lives as long as the page
 * does and does the saving, while the view, the same as in the first setup, holds the form. A
 * successful save closes the page.
 */
import { useEffect } from 'react';
import { messages } from '../../../l10n/messages';
import { workUndisturbed } from '../../../light/connect/undisturbed';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import type { panelLayout } from '../pages';
import { PanelLayout } from './PanelLayout';
import { PanelLayoutView } from './PanelLayoutView';

export const PanelLayoutPage = ({ light }: PropertiesOf<typeof panelLayout>) => {
  const page = usePage();
  // The empty list runs this once when the page appears; what it returns is React's cleanup when
  // the page goes.
  useEffect(workUndisturbed, []);
  const layout = useModel((lifetime) => new PanelLayout(light, lifetime));
  return (
    <PanelLayoutView
      layout={layout}
      title={messages.ledPanelLayout}
      saveText={messages.save}
      onSaved={() => page.close()}
    />
  );
};
