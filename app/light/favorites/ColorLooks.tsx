/*
 * Keeps the colors of a light's favorites on this phone, as a list of JSON texts under the light's
 * code, and draws favorites with them. Looks come in through note, when a favorite is made, or
 * learn, when the light shows other colors than those stored, and keepOnly drops those whose
 * favorite is gone. All of them read the list through looks and write it back whole. For a
 * picture, lightWith lays the stored colors over the light's present state.
 */
import { compareStructural, makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { integer, type JsonReader, listOf, optional, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { BrushIcon } from '../../common/icon/icons';
import { LfxMode } from '../../device/enumerations';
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

/**
 * Colors read from a light have all three; in a stored look, painted may be missing.
 */
interface Colors {
  segments: DiyLfxSegment[];
  stops: GradientStop[];
  painted: Painted | undefined;
}

/** The colors that the user had given to a favorite. */
interface Look extends Colors {
  favId: number;
  /** Of the effect that it is: another phone may have used its number for something else. */
  modeId: number;
  /** The kind of effect, as lights are told it. Looks that were stored long ago don't say. */
  mode: number | undefined;
}

const stop = record<GradientStop>({ position: integer, color: integer });

/**
 * Reads both stored looks and, in colorsOf, the state of a light. A further field that isn't
 * optional would make looks stored without it unreadable, and such looks are left out.
 */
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
  mode: optional(integer),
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

const colorsOf = ({ lfx }: LightState): Colors => ({
  segments: lfx.diy.segments,
  stops: lfx.diyGradientLfx.gradientColors,
  painted: readPainted(lfx),
});

const lookOf = ({ favId, lfxMode }: FavLfxModeId, colors: Colors): Look => ({
  favId,
  modeId: lfxMode.modeId,
  mode: LfxMode.codeOf(lfxMode.modeType),
  ...colors,
});

/**
 * A look with favId 3, modeId 7 and no mode fits favorite 3 as long as that is effect 7, of
 * whatever kind. Once favorite 3 is effect 9, the look no longer fits.
 */
const isLookOf = (look: Look, { favId, lfxMode: { modeId, modeType } }: FavLfxModeId): boolean =>
  look.favId === favId &&
  look.modeId === modeId &&
  (look.mode === undefined || look.mode === LfxMode.codeOf(modeType));

/** What can be seen of a favorite while it plays; nothing where lights don't tell that. */
function seenOf({ segments, painted }: Colors, { lfxMode }: FavLfxModeId): unknown {
  switch (lfxMode.modeType) {
    case 'diy':
      // Segments without pixels can't be seen and don't count: 5 pixels of color 255 and 0 pixels
      // of color 9 give [[5, 255]]. Positions aren't compared.
      return segments.flatMap(({ pixelCount, color }) => (pixelCount ? [[pixelCount, color]] : []));
    case 'solidColor':
      return painted?.solidColor;
    case 'regular':
      // A missing gradient counts as an empty one, so the two don't pass for a change. A look
      // without painted gives undefined, differs from whatever the light shows, and so gets
      // replaced by learn.
      return (
        painted && [painted.color, painted.secondary, painted.tertiaryColor, painted.gradient ?? []]
      );
    default:
      return undefined;
  }
}

/** For favorites whose effects the light has built in: this phone keeps the colors they were given. */
export class ColorLooks implements FavoriteLooks {
  readonly #stored;
  readonly Picture;

  constructor(deviceCode: string, preferences?: Preferences) {
    this.#stored = preference(`light:favorite_looks:${deviceCode}`, 'strings', [], preferences);
    makeAutoObservable(this, { Picture: false });
    // Made once for each object: a component made anew at each render would be a new type to
    // React, which would throw away the picture and build it again.
    this.Picture = observer(({ light, favorite }: FavoritePictureProps) => {
      const lights = this.lightWith(light.state, favorite);
      if (!lights) return <BrushIcon />;
      return <LightPreview lights={lights} model={light.model} panel={panelOf(light)} />;
    });
  }

  /**
   * The colors are taken now, not when the returned function is called, as the light may look
   * different by then. A favorite's number has one look at most: the new one replaces whatever was
   * stored under it and goes to the end.
   */
  note(lights: LightState): KeepLook {
    const colors = colorsOf(lights);
    return (favorite) =>
      this.#store([
        ...this.looks.filter(({ favId }) => favId !== favorite.favId),
        lookOf(favorite, colors),
      ]);
  }

  /**
   * True only if a look that was known has changed. A first look is stored too, but gives false;
   * where nothing can be seen or nothing differs, nothing is written.
   */
  learn(favorite: FavLfxModeId, lights: LightState): boolean {
    const seen = seenOf(colorsOf(lights), favorite);
    if (seen === undefined) return false;
    const look = this.#find(favorite);
    if (look && compareStructural(seenOf(look, favorite), seen)) return false;
    void this.note(lights)(favorite);
    return look !== undefined;
  }

  /**
   * Returns the numbers of the looks that went: with looks for 1 and 2 and only favorite 2 left,
   * that is [1]. A look also goes if its number now stands for another effect.
   */
  keepOnly(favorites: readonly FavLfxModeId[]): readonly number[] {
    const isKept = (look: Look) => favorites.some((favorite) => isLookOf(look, favorite));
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
    const shown = lightWith(lights, favorite.lfxMode);
    const look = this.#find(favorite);
    // Without a look, an effect of the user's own can't be drawn, and Picture falls back to the
    // brush; others are shown as the light's state has them.
    if (!look) return isOwnEffect(favorite) ? undefined : shown;
    const { segments, stops, painted } = look;
    const { diy, diyGradientLfx } = shown.lfx;
    // The order matters: painted has to come after the light's own values to win over them. If it
    // is undefined, it adds nothing. Of diy and diyGradientLfx only the colors are replaced; their
    // other settings stay.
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

  /**
   * Each text is read by itself, so one that can't be read doesn't cost the others. It is gone for
   * good with the next #store, which writes only what was read here.
   */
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

  #find(favorite: FavLfxModeId): Look | undefined {
    return this.looks.find((look) => isLookOf(look, favorite));
  }

  /**
   * Replaces the whole list, so callers pass the looks that stay as well.
   */
  #store(looks: readonly Look[]): void {
    this.#stored.keep(looks.map((look) => JSON.stringify(look)));
  }
}
