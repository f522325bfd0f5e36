/*
 * Shows the buttons that lead from a light's page to its manual and its settings. The light's
 * state picks the page of the manual, and a kept firmware offer puts a dot and a longer label on
 * the settings button. As an observer, the component renders again when the offer or the state
 * that it reads changes.
 */
import { observer } from 'mobx-react-lite';
import { CloudClientService } from '../../cloud/CloudClient';
import { IconButton } from '../../common/button/IconButton';
import { ManualIcon, SettingsIcon } from '../../common/icon/icons';
import { NewsDot } from '../../common/notice/NewsDot';
import { messages } from '../../l10n/lightMessages';
import { NavigatorService } from '../../shell/Navigator';
import type { Page } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { offerFor } from '../firmware/offers';
import type { Light } from '../Light';
import { manual } from '../pages';

/** Of most groups, only those that hear every message all together. */
const canBeSet = ({ controller, target }: Light) =>
  controller !== undefined || (target.kind === 'group' && target.group.kind === 'mesh');

/**
 * Without a settings page, its button is left out. isForGroups shows it even for groups that
 * canBeSet turns down.
 */
export interface LightActionsProps {
  light: Light;
  settings: Page<{ light: Light }> | undefined;
  /** There is something that lights of every group are told together. */
  isForGroups?: boolean;
}

/** The ways to a light's manual and settings. */
export const LightActions = observer(
  ({ light, settings, isForGroups = false }: LightActionsProps) => {
    const navigator = services.get(NavigatorService);
    const { lightsDriverType, changeLightsDriverTypeEnabled } = light.state;
    // Offers are kept by the code of a single light, so a light without a controller has none to
    // show.
    const offer = light.controller && offerFor(light.controller.device.code);

    // Driver types count from 1 and pages from 0: type 3 opens page 2. Where the type can't be
    // changed, page stays undefined and no particular one is asked for.
    function openManual() {
      // Manuals of controllers for any kind of light have a page for each.
      const page = changeLightsDriverTypeEnabled ? lightsDriverType.lightDriverType - 1 : undefined;
      void navigator.open(manual, { model: light.model.identifier, page });
    }

    // The manual depends on the cloud client having a config. The settings need three things at
    // once: a page that was passed in, a light that can be set or isForGroups, and a navigator
    // that has a route for the page.
    return (
      <>
        {services.get(CloudClientService).config && (
          <IconButton label={messages.tutorial} onPress={openManual}>
            <ManualIcon />
          </IconButton>
        )}
        {settings && (isForGroups || canBeSet(light)) && navigator.has(settings) && (
          <IconButton
            label={
              offer
                ? messages.labelWithValue(messages.settings, messages.newVersion)
                : messages.settings
            }
            onPress={() => void navigator.open(settings, { light })}
          >
            <SettingsIcon />
            {offer && <NewsDot isOnIcon />}
          </IconButton>
        )}
      </>
    );
  },
);
