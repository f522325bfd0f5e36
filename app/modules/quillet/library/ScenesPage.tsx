/*
 * Shows the scenes of one light in a page, with two sliders in its footer for brightness and
 * speed. The list needs the light's controller, as the library is looked up by it; without one the
 * middle stays empty while the sliders remain.
 */
import { observer } from 'mobx-react-lite';
import { PageFrame } from '../../../common/page/PageFrame';
import { SliderRow } from '../../../common/slider/SliderRow';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { setValue, valueParameterFor } from '../../../light/parameters/valueParameters';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { allScenes } from '../pages';
import { libraryOf } from './NodeLibrary';
import { SceneList } from './ScenesView';

/** As many scenes as fit, with how bright and how fast they play below them. */
export const ScenesPage = ({ light }: PropertiesOf<typeof allScenes>) => (
  <PageFrame
    title={messages.scenes}
    footer={
      <div>
        <ValueRow light={light} name="brightness" />
        <ValueRow light={light} name="speed" />
      </div>
    }
  >
    {light.controller && <SceneList light={light} library={libraryOf(light.controller)} />}
  </PageFrame>
);

interface ValueRowProps {
  light: Light;
  name: 'brightness' | 'speed';
}

/**
 * As an observer, the row renders again when observable state that it reads from the light
 * changes, so the slider follows the light and not only the finger.
 */
const ValueRow = observer(({ light, name }: ValueRowProps) => {
  // Asked with the light on each render, so the range and step belong to this light.
  const { label, icon, format, valueIn, minimum, maximum, step } = valueParameterFor(name, light);
  return (
    <SliderRow
      label={messages[label]}
      icon={icon}
      value={valueIn(light.state)}
      formatValue={format}
      minimum={minimum}
      maximum={maximum}
      step={step}
      reportOnRelease={light.isSlow}
      onChange={(value) => void setValue(light, name, value)}
    />
  );
});
