import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { InfoIcon, SettingsIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import { manual } from '../../light/pages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { tarnelSettings } from './pages';

/** The ways to a light's manual and settings. A group has no settings of its own. */
export const HomeActions = observer(({ light }: { light: Light }) => {
  const navigator = services.get(NavigatorService);
  const { lightsDriverType, changeLightsDriverTypeEnabled } = light.state;

  function openManual() {
    // Manuals of controllers for any kind of light have a page for each.
    const page = changeLightsDriverTypeEnabled ? lightsDriverType.lightDriverType - 1 : undefined;
    void navigator.open(manual, { model: light.model.identifier, page });
  }

  return (
    <>
      {navigator.has(manual) && (
        <IconButton label={messages.tutorial} onPress={openManual}>
          <InfoIcon />
        </IconButton>
      )}
      {light.controller && navigator.has(tarnelSettings) && (
        <IconButton
          label={messages.settings}
          onPress={() => void navigator.open(tarnelSettings, { light })}
        >
          <SettingsIcon />
        </IconButton>
      )}
    </>
  );
});
