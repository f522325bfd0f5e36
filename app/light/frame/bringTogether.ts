import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { portBits } from '../../device/protocol';
import { type Lfx, ownGradientOf } from '../../device/records/Lfx';
import { effectIn } from '../../device/records/LightsConfigData';
import { isStoredMode, isWhiteMode } from '../../device/records/lfxModes';
import { isForgetful } from '../../device/session/forgetfulLights';
import { fromLightingRow, type LightingRow } from '../../device/session/lightingRow';
import { canLoop } from '../effects/switchLoop';
import type { Light, LightState } from '../Light';
import { tellMissed } from './missedChanges';

/** All that a light takes as one effect. That of the first generations has their white in it, too. */
const effectOf = (lights: LightState, model: DeviceModel) => {
  const { lfx } = lights;
  return {
    ...effectIn(lights),
    brightness: lfx.brightness,
    speed: lfx.speed,
    pixelCount: lfx.pixelCount,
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

/**
 * From now on all members of a group show the same, and so do channels that are set as one. A set
 * stays as it is, since its lamps may differ; so do the order of colors and the drivers, which are a
 * matter of what hangs on each light. `kept` is what a group showed before, by port.
 */
export function bringTogether(
  light: Light,
  kept?: ReadonlyMap<number, LightingRow>,
  isLightOn = light.state.isLightOn,
): void {
  const { controller, model, target, state } = light;
  const { channelCount = 1 } = familyOf(model).packets.channels ?? {};
  if (channelCount > 1 && !target.at) {
    // Each channel has something of its own to show.
    const channels = controller ? [] : portBits.slice(0, channelCount);
    for (const ports of channels) bringTogether(light.part({ ports }), kept);
    return;
  }
  if (controller && channelCount === 1) return;
  const { lfxLoopMode, soundSourceType } = state;
  const before = kept?.get(target.at?.ports ?? 1);
  const lfx = { ...state.lfx, ...(before && fromLightingRow(before, model).lfx) };
  const shown = effectOf({ ...state, lfx }, model);
  // Only the light that has stored it knows what it is: the others go on with theirs.
  const isKnown = !isStoredMode(shown.modeType);
  const differs = (other: LightState) => !compareStructural(effectOf(other, model), shown);
  // The state of the oldest lamps has no place for it.
  const isOwn = isForgetful({ model }) && lfx.modeType === 'diy';
  void light.change((device, reached) => {
    const [first] = reached;
    const isNew = isKnown && reached.some(differs);
    return Promise.all([
      // Before the effect: coming later, these would change the color that it has just set.
      ...besideEffect(device, reached, { lfx, model }),
      first && isNew && device.resetLfx({ ...first.lfx, ...shown }),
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
  });
}

/** Codes of those that take part now. */
export const presentIn = ({ devices }: Light): readonly string[] =>
  devices.flatMap(({ link, code }) => (link === 'ready' ? code : []));

/**
 * Until the returned function is called, a member that comes back catches up with the others. The
 * first one begins with what the group showed before, if that is kept; `onBegun` hears of it.
 */
export function keepTogether(
  light: Light,
  kept?: ReadonlyMap<number, LightingRow>,
  onBegun = () => {},
): Unsubscribe {
  let begin = kept;
  let isOpening = true;
  return reaction(
    () => (light.isStateKnown ? presentIn(light) : []),
    (now, before = []) => {
      if (now.every((code) => before.includes(code))) return;
      tellMissed(light);
      // Whoever opens a group that shines, be it one light of it, doesn't want to be left in the dark.
      bringTogether(light, begin, isOpening ? light.isOn : undefined);
      isOpening = false;
      if (begin?.size) onBegun();
      begin = undefined;
      if (light.target.kind === 'group') light.target.group.letRichestSpeak();
    },
    { fireImmediately: true, equals: compareStructural },
  );
}
