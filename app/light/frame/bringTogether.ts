import { compareStructural } from 'mobx';
import { logDebug } from '../../base/log';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { portBits } from '../../device/protocol';
import { type Lfx, ownGradientOf, ownStyleIn } from '../../device/records/Lfx';
import { effectIn } from '../../device/records/LightsConfigData';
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

/** All settings that a light takes together, as one effect. For the first generations, white is one of them. */
const effectOf = (lights: LightState, model: DeviceModel) => {
  const { lfx } = lights;
  return {
    ...effectIn(lights),
    brightness: lfx.brightness,
    speed: lfx.speed,
    direction: lfx.direction,
    whiteBri: lfx.whiteBri,
    coldWhiteBri: lfx.coldWhiteBri,
    solidColor: lfx.solidColor,
    color: lfx.color,
    solidWhiteBri: lfx.solidWhiteBri,
    solidColdWhiteBri: lfx.solidColdWhiteBri,
    ...(isForgetful({ model }) && { whiteLightBrightness: lfx.whiteLightBrightness }),
  };
};

/** What lights take apart from an effect. The first generations have one color for all they play. */
function besideEffect(
  device: DeviceOperations,
  reached: readonly LightState[],
  { lfx, model }: { lfx: LightState['lfx']; model: DeviceModel },
) {
  const differ = (...fields: (keyof Lfx)[]) =>
    reached.some((other) =>
      fields.some((field) => !compareStructural(other.lfx[field], lfx[field])),
    );
  const hearing = differ('rhythmSensitivity') && device.setSensitivity(lfx.rhythmSensitivity);
  if (isForgetful({ model })) return [hearing];
  const { color, secondary, tertiaryColor } = lfx;
  const gradient = ownGradientOf(lfx);
  const isWhite = isWhiteMode(lfx.modeType);
  // A light without white then mixes one that is as bright.
  const hasWhite =
    isWhite || reached.some(({ lightsDriverType: { cw, ww } }) => cw !== 'none' || ww !== 'none');
  // And one without colors is white while the others show theirs.
  const standsIn =
    !isWhite && reached.every(({ lightsDriverType }) => lightsDriverType.color === 'none');
  const whiteBrightness = standsIn ? lfx.brightness : lfx.whiteLightBrightness;
  return [
    ...(familyOf(model).colorPresets
      ? [
          differ('color', 'secondary', 'tertiaryColor') &&
            device.setLfxColor(color, secondary, tertiaryColor),
          reached.some((other) => !compareStructural(ownGradientOf(other.lfx), gradient)) &&
            (gradient ? device.setLfxGradient(gradient) : device.setLfxGradient([], 0)),
        ]
      : [differ('color') && device.setLfxColor(color)]),
    hasWhite &&
      reached.some((other) => other.lfx.whiteLightBrightness !== whiteBrightness) &&
      device.setWhiteLightBrightness(whiteBrightness),
    hearing,
  ];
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
  const { lfxLoopMode, soundSourceType } = state;
  const before = kept?.get(target.at?.ports ?? 1);
  const lfx = { ...state.lfx, ...(before && fromLightingRow(before, model).lfx) };
  const shown = effectOf({ ...state, lfx }, model);
  // An effect that is stored in a light is known to that light alone: the others go on with theirs.
  const isKnown = !isStoredMode(shown.modeType);
  const shownFor = (other: LightState) => {
    const style = isForgetful({ model }) ? undefined : ownStyleIn(other.lfx, shown.modeType);
    const played = effectIn(other);
    const isAlike = played.modeType === shown.modeType;
    return style === undefined ? shown : { ...shown, modeId: isAlike ? played.modeId : style };
  };
  const differs = (other: LightState) =>
    !compareStructural(effectOf(other, model), shownFor(other));
  // The state of the oldest lamps has no place for it.
  const isOwn = isForgetful({ model }) && lfx.modeType === 'diy';
  const align: LightAction = (device, reached) => {
    const [first] = reached;
    const isNew = isKnown && reached.some(differs);
    return Promise.all([
      // Before the effect: coming later, these would change the color that it has just set.
      ...besideEffect(device, reached, { lfx, model }),
      first && isNew && device.resetLfx({ ...first.lfx, ...shownFor(first) }),
      isOwn && isNew && device.setLfxMode('diy', lfx.modeId),
      reached.some((other) => other.lfx.isPlaying !== lfx.isPlaying) &&
        device.playPauseLfx(lfx.isPlaying),
      reached.some((other) => other.lfxLoopMode !== lfxLoopMode && canLoop(other, lfxLoopMode)) &&
        device.setLfxLoopMode(lfxLoopMode),
      reached.some((other) => other.soundSourceType !== soundSourceType) &&
        device.setSoundSource(soundSourceType),
      !controller &&
        reached.some((other) => other.isLightOn !== isLightOn) &&
        device.turnOnOff(isLightOn),
    ]);
  };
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
