import { messages } from '../../../l10n/messages';
import { LightTitle } from '../../../light/frame/LightTitle';
import { useConnection } from '../../../light/frame/useConnection';
import type { Light } from '../../../light/Light';
import { PanelLayoutView } from './PanelLayoutView';

interface PanelSetupProps {
  light: Light;
  onDone: () => void;
}

/** The first thing to tell a new matrix. */
export function PanelSetup({ light, onDone }: PanelSetupProps) {
  useConnection(light);
  return (
    <PanelLayoutView
      light={light}
      title={<LightTitle light={light} />}
      saveText={messages.done}
      onSaved={onDone}
    />
  );
}
