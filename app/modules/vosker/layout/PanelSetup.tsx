import { when } from 'mobx';
import { useEffect } from 'react';
import { messages } from '../../../l10n/messages';
import { LightTitle } from '../../../light/frame/LightTitle';
import { useConnection } from '../../../light/frame/useConnection';
import type { Light } from '../../../light/Light';
import { useModel } from '../../../shell/pages/useModel';
import { PanelLayout } from './PanelLayout';
import { PanelLayoutView } from './PanelLayoutView';

interface PanelSetupProps {
  light: Light;
  onDone: () => void;
}

/** The first thing to tell a new matrix. */
export function PanelSetup({ light, onDone }: PanelSetupProps) {
  useConnection(light);
  const layout = useModel((lifetime) => new PanelLayout(light, lifetime));
  useEffect(
    // Somebody else was faster.
    () => when(() => layout.panel !== undefined && !layout.isSaving, onDone),
    [layout, onDone],
  );
  return (
    <PanelLayoutView
      layout={layout}
      title={<LightTitle light={light} />}
      saveText={messages.done}
      // The setup is over as soon as the matrix knows its panel.
      onSaved={() => undefined}
    />
  );
}
