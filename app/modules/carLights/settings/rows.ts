/*
 * Defines the rows that are particular to a car's settings. Their functions take the car's light
 * and read its controller's configuration anew at each call, so visibility, value and switch state
 * follow what the controller last told. Welcome lights and the power cut reaction are written to
 * all sub-devices at once, while the other rows lead to pages of their own.
 */
import {
  CarLightsIcon,
  ColorOrderIcon,
  ControllerIcon,
  PowerRoundIcon,
  WarningIcon,
} from '../../../common/icon/icons';
import { showPickerSheet } from '../../../common/sheet/showPickerSheet';
import { ALL_SUB_DEVICES } from '../../../device/protocol';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/messages';
import { offerFor } from '../../../light/firmware/offers';
import type { Light } from '../../../light/Light';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { carColorOrders, carMembers, carSignals } from '../pages';
import { carPlaces } from '../set/places';

const setOf = ({ controller }: Light) => controller?.device.config.compoundDevice;

/** With the one that leads the others. */
export const countOfCar = (car: Light): number => 1 + (setOf(car)?.entries.length ?? 0);

/** Whatever concerns the whole set, each of its controllers has to know. */
const everybody = (car: Light): Light => car.part({ subDevice: ALL_SUB_DEVICES });

export const membersRow: SettingsRow = {
  key: 'members',
  icon: ControllerIcon,
  title: 'membersOfCar',
  // Looks at the firmware of the car's own controller only, and yields nothing without a
  // controller or an offer.
  news: ({ controller }) => controller && offerFor(controller.device.code) && messages.newVersion,
  page: carMembers,
};

export const colorOrdersRow: SettingsRow = {
  key: 'colorOrders',
  icon: ColorOrderIcon,
  title: 'colorChannelOrder',
  isShown: (car) => setOf(car) !== undefined,
  page: carColorOrders,
};

/** Called as effects are; without a name for none. */
const welcomes = ['', 'Rainbow Stars', 'Rainbow Spin', 'Comet Spin', 'Segment Spin', 'Gradient'];
/**
 * The remainder keeps any mode from 0 upwards inside the list: of six entries, mode 8 shows 8 % 6
 * = 2, 'Rainbow Spin'.
 */
const welcomeText = (mode: number) => {
  const name = welcomes[mode % welcomes.length];
  return name ? effectText(name) : messages.noWelcomeLights;
};
/** Nothing for a car that knows none; one that was never told any has a record without a word in it. */
function welcomeOf({ controller }: Light): number | undefined {
  // The empty object lets a car without a controller end up as undefined, the same as one without
  // the record.
  const { extra } = controller?.device.config ?? {};
  return extra && (extra[0] ?? 0);
}

export const welcomeRow: SettingsRow = {
  key: 'welcome',
  icon: CarLightsIcon,
  title: 'welcomeLights',
  // Compared with undefined because mode 0 is a valid value, for which the row must stay visible.
  isShown: (car) => welcomeOf(car) !== undefined,
  value: (car) => welcomeText(welcomeOf(car) ?? 0),
  open: (car) => void chooseWelcome(car),
};

async function chooseWelcome(car: Light): Promise<void> {
  // Wrapped as in welcomeText, so that a stored mode beyond the list still marks the entry whose
  // name the row shows.
  const shown = (welcomeOf(car) ?? 0) % welcomes.length;
  const chosen = await showPickerSheet({
    title: messages.welcomeLights,
    values: welcomes.map((_, mode) => mode),
    value: shown,
    textOf: welcomeText,
  });
  // Mode 0 can be chosen, so only undefined counts as no choice. With a stored 8, picking entry 2
  // sends nothing, since 2 is what was shown.
  if (chosen === undefined || chosen === shown) return;
  await everybody(car).change((device) => device.configWelcomeLights(chosen));
}

export const powerCutRow: SettingsRow = {
  key: 'powerCut',
  icon: PowerRoundIcon,
  title: 'outageChainReaction',
  explanation: () => messages.secondaryDevicesChainReactHint,
  // The count includes the leader, so it is 1 without a set or with no followers, and then nobody
  // could react to the leader.
  isShown: (car) => countOfCar(car) > 1,
  // Turns an absent set into a plain false.
  isOn: (car) => setOf(car)?.isHeartbeatOn === true,
  switchTo: (car, isOn) =>
    everybody(car).change((device) => device.toggleMasterSlaveHeartbeat(isOn)),
};

export const signalsRow: SettingsRow = {
  key: 'signals',
  icon: WarningIcon,
  title: 'signalLights',
  // Shown only if the set has a chassis controller. The leader's address is kept apart from the
  // entries, so both have to be searched.
  isShown(car) {
    const set = setOf(car);
    const { address } = carPlaces.chassis;
    return (
      set !== undefined &&
      (set.leaderAddress === address || set.entries.some((entry) => entry.address === address))
    );
  },
  page: carSignals,
};
