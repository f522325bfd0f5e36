import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { integer, type JsonReader, listOf, optional, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { BrushIcon } from '../../common/icon/icons';
import { isOwnEffect } from '../../device/operations/favorites';
import type { DiyLfxSegment, GradientStop, Lfx } from '../../device/records/Lfx';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import { type Preferences, preference } from '../../shell/preferences';
import type { LightState } from '../Light';
import { LightPreview } from '../picture/LightPreview';
import { lightWith } from '../picture/lightWith';
import { panelOf } from '../picture/panel/panelOf';
import type { FavoriteLooks, FavoritePictureProps, KeepLook } from './FavoriteLooks';

/** What a light takes for the effects that it has built in. */
type Painted = Pick<
  Lfx,
  | 'solidColor'
  | 'solidWhiteBri'
  | 'solidColdWhiteBri'
  | 'color'
  | 'secondary'
  | 'tertiaryColor'
  | 'gradient'
  | 'whiteBri'
  | 'coldWhiteBri'
>;

/** The colors that the user had given to a favorite. */
interface Look {
  favId: number;
  /** Of the effect that it is: another phone may have used its number for something else. */
  modeId: number;
  segments: DiyLfxSegment[];
  stops: GradientStop[];
  painted: Painted | undefined;
}

const stop = record<GradientStop>({ position: integer, color: integer });

const readPainted = record<Painted>({
  solidColor: integer,
  solidWhiteBri: integer,
  solidColdWhiteBri: integer,
  color: integer,
  secondary: optional(integer),
  tertiaryColor: optional(integer),
  gradient: optional(listOf(stop)),
  whiteBri: integer,
  coldWhiteBri: integer,
});

const readLook: JsonReader<Look> = record<Look>({
  favId: integer,
  modeId: integer,
  segments: listOf(
    record<DiyLfxSegment>({
      pixelCount: optional(integer),
      position: optional(integer),
      color: integer,
    }),
  ),
  stops: listOf(stop),
  painted: optional(readPainted),
});

/** For favorites whose effects the light has built in: this phone keeps the colors they were given. */
export class ColorLooks implements FavoriteLooks {
  readonly #stored;
  readonly Picture;

  constructor(deviceCode: string, preferences?: Preferences) {
    this.#stored = preference(`light:favorite_looks:${deviceCode}`, 'strings', [], preferences);
    makeAutoObservable(this, { Picture: false });
    this.Picture = observer(({ light, favorite }: FavoritePictureProps) => {
      const lights = this.lightWith(light.state, favorite);
      if (!lights) return <BrushIcon />;
      return <LightPreview lights={lights} model={light.model} panel={panelOf(light)} />;
    });
  }

  note({ lfx }: LightState): KeepLook {
    const colors = {
      segments: lfx.diy.segments,
      stops: lfx.diyGradientLfx.gradientColors,
      painted: readPainted(lfx),
    };
    return ({ favId, lfxMode: { modeId } }) =>
      this.#store([
        ...this.looks.filter((other) => other.favId !== favId),
        { favId, modeId, ...colors },
      ]);
  }

  keepOnly(favorites: readonly FavLfxModeId[]): readonly number[] {
    const isKept = (look: Look) =>
      favorites.some(
        ({ favId, lfxMode }) => favId === look.favId && lfxMode.modeId === look.modeId,
      );
    const { looks } = this;
    const gone = looks.filter((look) => !isKept(look));
    if (gone.length > 0) this.#store(looks.filter(isKept));
    return gone.map(({ favId }) => favId);
  }

  nameOf(): undefined {
    return undefined;
  }

  /** The light as it would look with a favorite; nothing if nobody knows. */
  lightWith(lights: LightState, favorite: FavLfxModeId): LightState | undefined {
    const { favId, lfxMode } = favorite;
    const shown = lightWith(lights, lfxMode);
    const look = this.looks.find((each) => each.favId === favId && each.modeId === lfxMode.modeId);
    if (!look) return isOwnEffect(favorite) ? undefined : shown;
    const { segments, stops, painted } = look;
    const { diy, diyGradientLfx } = shown.lfx;
    return {
      ...shown,
      lfx: {
        ...shown.lfx,
        ...painted,
        diy: { ...diy, segments },
        diyGradientLfx: { ...diyGradientLfx, gradientColors: stops },
      },
    };
  }

  get looks(): readonly Look[] {
    return this.#stored.get().flatMap((text) => {
      try {
        return [readLook(JSON.parse(text))];
      } catch (error) {
        logWarn('ColorLooks', `one left out: ${error}`);
        return [];
      }
    });
  }

  #store(looks: readonly Look[]): void {
    this.#stored.keep(looks.map((look) => JSON.stringify(look)));
  }
}
