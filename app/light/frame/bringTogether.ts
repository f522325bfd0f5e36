import { compareStructural } from 'mobx';
import { logDebug } from '../../base/log';
import { familyOf } from '../../device/families/familyOf';
import { wholeEffectFields } from '../../device/operations/lights';
import { portBits } from '../../device/protocol';
import { type Lfx, ownGradientOf, ownStyleIn } from '../../device/records/Lfx';
import {
  defaultLightsConfig,
  effectIn,
  isSameEffect,
  type LfxModeKey,
} from '../../device/records/LightsConfigData';
import { isStoredMode, isWhiteMode } from '../../device/records/lfxModes';
import type { DeviceController } from '../../device/session/DeviceController';
import { type LightAction, runOnMember, runOnTarget } from '../../device/session/DeviceTarget';
import { isForgetful } from '../../device/session/forgetfulLights';
import { fromLightingRow, type LightingRow } from '../../device/session/lightingRow';
import { canLoop } from '../effects/switchLoop';
import type { Light, LightState } from '../Light';

/** For commands that nobody has asked for: nobody needs to hear that a light didn't get them. */
export const tell = (sent: Promise<unknown>): unknown =>
  sent.catch((error) => logDebug('bringTogether', error));

/** What a light takes together, as one effect. A length is what hangs on it, which no other light knows. */
const effectFields = wholeEffectFields.filter(
  (name) => !['modeType', 'modeId', 'pixelCount'].includes(name),
);

const settingsOf = ({ lfx, ...lights }: LightState) => ({
  ...lights,
  ...lfx,
  gradient: ownGradientOf(lfx),
});
type Setting = keyof ReturnType<typeof settingsOf>;

/**
 * Whether somebody has had those that are there show the same. Lights that were reset do so by themselves, as they came
 * out of their boxes.
 */
export function wereSetAlike(members: readonly DeviceController[]): boolean {
  const lookOf = (lights: LightState) => [
    effectIn(lights),
    ...effectFields.map((name) => lights.lfx[name]),
  ];
  const [first, ...others] = members
    .filter(({ device }) => device.link === 'ready')
    .map(({ device: { config } }) => [...config.ports.values()].map(lookOf));
  const asNew = lookOf(defaultLightsConfig());
  const isSet = first?.some((look) => !compareStructural(look, asNew)) === true;
  return isSet && others.every((other) => compareStructural(first, other));
}

/** Has lights show the same as another one. They hear only of what differs. */
function showLike(other: LightState, { model, controller }: Light): LightAction {
  const shown = settingsOf(other);
  const { modeType, modeId } = effectIn(other);
  const isOld = isForgetful({ model });
  // The first generations have one color for all they play, and white is one of their settings, too.
  const together: readonly (keyof Lfx)[] = isOld
    ? [...effectFields, 'color', 'whiteLightBrightness']
    : effectFields;
  /** How the user's own colors move is a matter of each light. */
  const effectFor = (lights: LightState): LfxModeKey => {
    const style = isOld ? undefined : ownStyleIn(lights.lfx, modeType);
    const played = effectIn(lights);
    const isAlike = style !== undefined && played.modeType === modeType;
    return isAlike ? played : { modeType, modeId: style ?? modeId };
  };

  return (device, reached) => {
    const [first] = reached;
    // A light without colors is white while the others show theirs.
    const standsIn =
      !isWhiteMode(shown.modeType) &&
      reached.every(({ lightsDriverType }) => lightsDriverType.color === 'none');
    const white = standsIn ? shown.brightness : shown.whiteLightBrightness;
    const wanted = { ...shown, whiteLightBrightness: white };
    const differ = (...names: readonly Setting[]) =>
      reached
        .map(settingsOf)
        .some((lights) => names.some((name) => !compareStructural(lights[name], wanted[name])));
    const playsOther = (lights: LightState) => !isSameEffect(effectIn(lights), effectFor(lights));
    // An effect that is stored in a light is known to that light alone: the others go on with theirs.
    const isNew = !isStoredMode(modeType) && (differ(...together) || reached.some(playsOther));
    return Promise.all([
      // Before the effect: coming later, these would change the color that it has just set.
      !isOld &&
        differ('color', 'secondary', 'tertiaryColor') &&
        device.setLfxColor(shown.color, shown.secondary, shown.tertiaryColor),
      differ('gradient') &&
        (shown.gradient ? device.setLfxGradient(shown.gradient) : device.setLfxGradient([], 0)),
      !isOld && differ('whiteLightBrightness') && device.setWhiteLightBrightness(white),
      differ('rhythmSensitivity') && device.setSensitivity(shown.rhythmSensitivity),
      first &&
        isNew &&
        device.resetLfx({
          ...first.lfx,
          ...Object.fromEntries(together.map((name) => [name, shown[name]])),
          ...effectFor(first),
        }),
      // The state of the oldest lamps has no place for it.
      isOld && isNew && modeType === 'diy' && device.setLfxMode('diy', modeId),
      differ('isPlaying') && device.playPauseLfx(shown.isPlaying),
      reached.some((lights) => canLoop(lights, shown.lfxLoopMode)) &&
        differ('lfxLoopMode') &&
        device.setLfxLoopMode(shown.lfxLoopMode),
      differ('soundSourceType') && device.setSoundSource(shown.soundSourceType),
      !controller && differ('isLightOn') && device.turnOnOff(shown.isLightOn),
    ]);
  };
}

interface Opening {
  /** What a group showed before, by port. */
  kept?: ReadonlyMap<number, LightingRow> | undefined;
  isLightOn?: boolean | undefined;
  /** All that are there, unless some are named. */
  members?: readonly DeviceController[];
}

/**
 * Has members of a group show the same as the member that stands for all; so do channels that are set as one. A set
 * stays as it is, since its lamps may differ. Whatever belongs to a single light stays as it is, too: what hangs on
 * it, how long that is, and how its owner's drawing moves.
 */
export function bringTogether(light: Light, opening: Opening = {}): void {
  const { controller, model, target, state } = light;
  const { kept, isLightOn = state.isLightOn } = opening;
  const { channelCount = 1 } = familyOf(model).packets.channels ?? {};
  if (channelCount > 1 && !target.at) {
    // Each channel has something of its own to show.
    const channels = controller ? [] : portBits.slice(0, channelCount);
    for (const ports of channels) bringTogether(light.part({ ports }), opening);
    return;
  }
  if (controller && channelCount === 1) return;
  const before = kept?.get(target.at?.ports ?? 1);
  const lfx = { ...state.lfx, ...(before && fromLightingRow(before, model).lfx) };
  const align = showLike({ ...state, lfx, isLightOn }, light);
  if (target.kind === 'single') tell(runOnTarget(target, align));
  else {
    const { members = target.group.connectedMembers } = opening;
    const { group, at } = target;
    for (const member of members) tell(runOnMember(group, member, align, at));
  }
}

/** Codes of those that take part now. */
export const presentIn = ({ devices }: Light): readonly string[] =>
  devices.flatMap(({ link, code }) => (link === 'ready' ? code : []));
