import type { LfxLoopMode, LfxMode, SoundSourceType } from '../enumerations';
import type { ColorChannelOrder } from './ColorChannelOrder';
import { defaultLfx, type Lfx } from './Lfx';
import { defaultLightDriver, type LightDriverTypeParam } from './LightDriverTypeParam';

/** The lights of one port. */
export interface LightsConfigData {
  isLightOn: boolean;
  lfx: Lfx;
  lfxLoopMode: LfxLoopMode;
  lfxDurationInLoop: number;
  colorChannelOrder: ColorChannelOrder;
  soundSourceType: SoundSourceType;
  favLfxModeIds: FavLfxModeId[];
  changeLightsDriverTypeEnabled: boolean;
  lightsDriverType: LightDriverTypeParam;
  isWhiteLightCoexistWithRGB: boolean;
  /**
   * The effect and the music effect that the light has played last. Only kept for lights that don't report them while
   * they show a color.
   */
  lastEffects?: readonly LfxModeKey[];
  /** What the light was told to show instead, when its mesh group shows something that it can't. */
  standIn?: Partial<Lfx> | undefined;
}

/** What a light shows and how it is driven: the shared record, which pages observe and never write. */
export type LightState = Readonly<Omit<LightsConfigData, 'lfx'>> & { readonly lfx: Readonly<Lfx> };

/** An effect by its number within its mode. */
export interface LfxModeKey {
  modeId: number;
  modeType: LfxMode;
}

export const isSameEffect = (one: LfxModeKey, other: LfxModeKey): boolean =>
  one.modeType === other.modeType && one.modeId === other.modeId;

/** What a light plays, also as a favorite, whose number says nothing to others. */
export function effectIn({
  lfx: { modeType, modeId },
  favLfxModeIds,
}: Pick<LightState, 'lfx' | 'favLfxModeIds'>): LfxModeKey {
  const slot = modeType === 'favorite' && favLfxModeIds.find(({ favId }) => favId === modeId);
  return slot ? slot.lfxMode : { modeType, modeId };
}

/** A slot of the controller's list of favorite effects. */
export interface FavLfxModeId {
  favId: number;
  lfxMode: LfxModeKey;
}

export function defaultLightsConfig(): LightsConfigData {
  return {
    isLightOn: true,
    lfx: defaultLfx(),
    lfxLoopMode: 'single',
    lfxDurationInLoop: 0,
    colorChannelOrder: 'rgb',
    soundSourceType: 'inbuiltMicrophone',
    favLfxModeIds: [],
    changeLightsDriverTypeEnabled: false,
    lightsDriverType: defaultLightDriver,
    isWhiteLightCoexistWithRGB: false,
  };
}
