/*
 * Reads and switches the operating mode of a light, and offers a button that lets the user choose
 * between regular and Art-Net mode. The button and other callers share `modeOf` and `switchMode`,
 * so the mode is taken from the device's config and not kept here.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { DeskIcon } from '../../../common/icon/icons';
import { showChoiceSheet } from '../../../common/sheet/showChoiceSheet';
import type { OperationMode } from '../../../device/enumerations';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';

/**
 * `undefined` as long as the light has no controller.
 */
export const modeOf = ({ controller }: Light) => controller?.device.config.operationMode;

export const switchMode = (light: Light, mode: OperationMode) =>
  light.change((device) => device.switchOperatingMode(mode));

/**
 * `as const` keeps the literal types, so that each label can serve as a key of `messages`.
 */
const modes = [
  { value: 'regular', label: 'regularMode' },
  { value: 'artNet', label: 'artNet' },
] as const;

/** Asks who drives the node: the app, or a lighting desk. */
async function chooseMode(light: Light): Promise<void> {
  // Whatever isn't 'artNet', an unknown mode included, is preselected as regular.
  const mode = await showChoiceSheet<OperationMode>({
    title: messages.switchOperatingMode,
    value: modeOf(light) === 'artNet' ? 'artNet' : 'regular',
    options: modes.map(({ value, label }) => ({ value, label: messages[label] })),
  });
  if (mode !== undefined) await switchMode(light, mode);
}

export const ModeButton = observer(({ light }: { light: Light }) => (
  <IconButton label={messages.switchOperatingMode} onPress={() => void chooseMode(light)}>
    <DeskIcon />
  </IconButton>
));
