/*
 * Lets a light hand its colors over to a computer and take them back. The button switches the
 * device to 'pc', the cover's leave action switches it to 'regular', and whether the cover shows
 * follows from the mode in the device's configuration, not from the press.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { ComputerIcon } from '../../common/icon/icons';
import { PcModeOverlay } from '../../common/power/PcModeOverlay';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import type { LightPageProps } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';

/** Some lights can take their colors from a computer. */
const followsComputer = ({ model }: Light) => familyOf(model).modes.includes('pc');

/**
 * Without a speaker there is no mode to read, and the light counts as not following.
 */
const isFollowing = ({ speaker }: Light) => speaker?.config.operationMode === 'pc';

const switchTo = (light: Light, mode: 'pc' | 'regular') =>
  light.change((device) => device.switchOperatingMode(mode));

export const ComputerButton = observer(({ light }: { light: Light }) =>
  followsComputer(light) ? (
    <IconButton
      label={messages.windowsDynamicLightingMode}
      onPress={() => void switchTo(light, 'pc')}
    >
      <ComputerIcon />
    </IconButton>
  ) : null,
);

/** Lies over the page of a light for as long as a computer drives it. */
export function computerCover(light: Light): LightPageProps['cover'] {
  // Families without the mode get no cover at all, not a hidden one.
  if (!followsComputer(light)) return undefined;
  // Read here and not within draw, so that an observer calling this function while it renders
  // follows the mode.
  const isShown = isFollowing(light);
  return {
    isShown,
    draw: (topBar) => (
      <PcModeOverlay
        isOn={isShown}
        onLeave={() => void switchTo(light, 'regular')}
        topBar={topBar}
      />
    ),
  };
}
