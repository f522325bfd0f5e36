/*
 * Lets the user change the type of a light and asks before anything is written. The view hands
 * over the chosen type, the question depends on whether that type has a color order, and the
 * answer leads to saving. The page is left only after a successful save, either closed or replaced
 * by the page for the color order.
 */
import { useEffect } from 'react';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import type { LightDriverTypeParam } from '../../../device/records/LightDriverTypeParam';
import { messages } from '../../../l10n/messages';
import { workUndisturbed } from '../../../light/connect/undisturbed';
import { colorOrder } from '../../../light/pages';
import { hasColorOrder } from '../../../light/settings/colorOrder/wiringOf';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import type { lightType } from '../pages';
import { LightTypeView } from './LightTypeView';
import { saveLightType } from './saveLightType';

/** White lights have no colors to check, but channels in some order. */
const checkText = ({ color }: LightDriverTypeParam) =>
  color === 'none' ? messages.channelCorrection : messages.saveAndCheckColors;

export const LightTypePage = ({ light }: PropertiesOf<typeof lightType>) => {
  const page = usePage();
  // Passed as the effect itself, so that whatever it returns is React's cleanup when the page
  // goes. The empty list keeps it from running again on later renders.
  useEffect(workUndisturbed, []);

  async function save(type: LightDriverTypeParam, goesOn: boolean): Promise<void> {
    // After a failed save the page stays open with the choice still on it, so the user can try
    // again.
    if (!(await saveLightType(light, type))) return;
    if (goesOn) services.get(NavigatorService).replace(colorOrder, { light });
    else page.close();
  }

  /** The light begins with the first color order of the new type, which is seldom right: offers to check it. */
  async function ask(type: LightDriverTypeParam): Promise<void> {
    // Both ways of saving write the same type; they differ only in where the user goes afterwards.
    if (hasColorOrder(type)) {
      await showActionSheet(
        [
          { label: checkText(type), onSelect: () => save(type, true) },
          { label: messages.saveOnly, onSelect: () => save(type, false) },
          { label: messages.cancel, isQuiet: true, onSelect: () => undefined },
        ],
        { title: messages.changeLightTypeQuestion },
      );
    } else {
      // There is no color order to check here, so a plain yes or no is enough. Without a yes,
      // nothing is written.
      const isSure = await showConfirmDialog({
        title: messages.changeLightTypeQuestion,
        content: messages.currentLightTypeNeedsNoColorCheck,
        dismissible: true,
      });
      if (isSure) await save(type, false);
    }
  }

  return (
    <LightTypeView
      title={messages.modifyLightType}
      light={light}
      saveText={messages.save}
      onSave={(type) => void ask(type)}
    />
  );
};
