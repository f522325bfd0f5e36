import { compareStructural } from 'mobx';
import { logDebug } from '../../base/log';
import { familyOf } from '../../device/families/familyOf';
import { wholeEffectFields } from '../../device/operations/lights';
import { portBits } from '../../device/protocol';
import { type Lfx, ownGradientOf, ownStyleIn } from '../../device/records/Lfx';
import {
  defaultLightsConfig,
  effectIn,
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
const effectFields: readonly (keyof Lfx)[] = wholeEffectFields.filter(
  (name) => name !== 'pixelCount',
);
type Effect = Partial<Lfx> & LfxModeKey;

const effectOf = (lights: LightState, fields = effectFields): Effect => ({
  ...Object.fromEntries(fields.map((name) => [name, lights.lfx[name]])),
  ...effectIn(lights),
});

/** Whether both shine in the same way, or neither does. */
export function showsLike(one: DeviceController, other: DeviceController): boolean {
  const [look, otherLook] = [one, other].map(({ device: { config } }) =>
    [...config.ports.values()].slice(0, 1).map((lights) => [lights.isLightOn, effectOf(lights)]),
  );
  return compareStructural(look, otherLook);
}

/**
 * Whether somebody has had those that are there show the same. Lights that were reset do so by themselves, as they came
 * out of their boxes.
 */
export function wereSetAlike(members: readonly DeviceController[]): boolean {
  const [first, ...others] = members
    .filter(({ device }) => device.link === 'ready')
    .map(({ device: { config } }) => [...config.ports.values()].map((lights) => effectOf(lights)));
  const asNew = effectOf(defaultLightsConfig());
  const isSet = first?.some((effect) => !compareStructural(effect, asNew)) === true;
  return isSet && others.every((other) => compareStructural(first, other));
}

/** Has lights show the same as another one. They hear only of what differs. */
function showLike(shown: LightState, { model, controller }: Light): LightAction {
  const { lfx, lfxLoopMode, soundSourceType, isLightOn } = shown;
  const isOld = isForgetful({ model });
  // The first generations have one color for all they play, and white is one of their settings, too.
  const fields = isOld
    ? ([...effectFields, 'color', 'whiteLightBrightness'] as const)
    : effectFields;
  const effect = effectOf(shown, fields);
  /** How the user's own colors move is a matter of each light. */
  const effectFor = (lights: LightState): Effect => {
    const { modeType, modeId } = effectIn(lights);
    const style = isOld ? undefined : ownStyleIn(lights.lfx, effect.modeType);
    if (style === undefined) return effect;
    return { ...effect, modeId: modeType === effect.modeType ? modeId : style };
  };
  const gradient = ownGradientOf(lfx);

  return (device, reached) => {
    const [first] = reached;
    const differ = (...names: readonly (keyof Lfx)[]) =>
      reached.some((lights) =>
        names.some((name) => !compareStructural(lights.lfx[name], lfx[name])),
      );
    // Lights without colors are white while the others show theirs, and as bright as those.
    const keepsWhite =
      !isWhiteMode(lfx.modeType) &&
      reached.every(({ lightsDriverType }) => lightsDriverType.color === 'none');
    // An effect that is stored in a light is known to that light alone: the others go on with theirs.
    const isNew =
      !isStoredMode(effect.modeType) &&
      reached.some((lights) => !compareStructural(effectOf(lights, fields), effectFor(lights)));
    return Promise.all([
      // Before the effect: coming later, these would change the color that it has just set.
      !isOld &&
        differ('color', 'secondary', 'tertiaryColor') &&
        device.setLfxColor(lfx.color, lfx.secondary, lfx.tertiaryColor),
      reached.some((lights) => !compareStructural(ownGradientOf(lights.lfx), gradient)) &&
        (gradient ? device.setLfxGradient(gradient) : device.setLfxGradient([], 0)),
      !(isOld || keepsWhite) &&
        differ('whiteLightBrightness') &&
        device.setWhiteLightBrightness(lfx.whiteLightBrightness),
      differ('rhythmSensitivity') && device.setSensitivity(lfx.rhythmSensitivity),
      first && isNew && device.resetLfx({ ...first.lfx, ...effectFor(first) }),
      // The state of the oldest lamps has no place for it.
      isOld && isNew && effect.modeType === 'diy' && device.setLfxMode('diy', effect.modeId),
      differ('isPlaying') && device.playPauseLfx(lfx.isPlaying),
      reached.some(
        (lights) => lights.lfxLoopMode !== lfxLoopMode && canLoop(lights, lfxLoopMode),
      ) && device.setLfxLoopMode(lfxLoopMode),
      reached.some((lights) => lights.soundSourceType !== soundSourceType) &&
        device.setSoundSource(soundSourceType),
      !controller &&
        reached.some((lights) => lights.isLightOn !== isLightOn) &&
        device.turnOnOff(isLightOn),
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
