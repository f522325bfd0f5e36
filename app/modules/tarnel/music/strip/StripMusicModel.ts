/*
 * Holds which segment of one music mode is being edited and turns edits into commands for the
 * light. The segments themselves are not copied: they are read from the light's configuration each
 * time, so the getters follow what the light reports. Only the chosen index and the length being
 * dragged live here. The other values derive from these and from the number of pixels that the
 * controller can drive.
 */
import { makeAutoObservable } from 'mobx';
import { clamp } from '../../../../base/interpolation';
import { showWarningToast } from '../../../../common/notice/toasts';
import { mostPixels } from '../../../../device/families/mostPixels';
import {
  defaultStripSegment,
  type StripMusicSegment,
} from '../../../../device/records/MusicConfig';
import { messages } from '../../../../l10n/messages';
import type { Light } from '../../../../light/Light';
import { musicConfigOf } from '../musicConfigOf';

/**
 * The ids tried in add, 0 to 4, must be as many as this.
 */
export const MOST_SEGMENTS = 5;

/** What a strip does with music, segment by segment. Every change is sent at once. */
export class StripMusicModel {
  readonly light: Light;
  /** From 1. */
  readonly #mode: number;
  chosen = 0;
  /** The length under the finger, until it is let go. */
  draft: number | undefined = undefined;

  constructor(light: Light, mode: number) {
    this.light = light;
    this.#mode = mode;
    makeAutoObservable(this, { light: false });
  }

  get segments(): readonly StripMusicSegment[] {
    return musicConfigOf(this.light)?.stripModes[this.#mode - 1]?.segments ?? [];
  }

  /**
   * The chosen index may point past the end after a removal: with two segments left, 2 reads as 1.
   */
  get selected(): number {
    return clamp(this.chosen, 0, this.segments.length - 1);
  }

  get segment(): StripMusicSegment {
    return this.segments[this.selected] ?? defaultStripSegment();
  }

  get mostPixels(): number {
    return mostPixels(this.light.model, this.light.state.lightsDriverType);
  }

  select(index: number): void {
    this.chosen = index;
  }

  /** The longest that the chosen segment can be, beside the others. */
  get room(): number {
    // The segment's own pixels count as free for itself. Of 1200 with segments of 600 and 60, the
    // second has 540 + 60 = 600. The result would be negative if the stored lengths exceeded what
    // can be driven, hence the 0.
    return Math.max(this.#free + this.segment.length, 0);
  }

  /** While its length is dragged, a segment shows it already. */
  get lengths(): readonly number[] {
    return this.segments.map(({ length }, index) =>
      index === this.selected ? (this.draft ?? length) : length,
    );
  }

  dragLength(length: number): void {
    this.draft = length;
  }

  /** The light gets only what the finger has settled on. */
  async setLength(length: number): Promise<void> {
    // Cleared even if the length is unchanged, or the segment would go on showing the draft. The
    // length isn't limited here; callers keep it within the room.
    this.draft = undefined;
    if (length !== this.segment.length) await this.change({ length });
  }

  async change(changes: Partial<StripMusicSegment>): Promise<void> {
    // The command carries a whole segment, so the unchanged fields come from the current one.
    const segment = { ...this.segment, ...changes };
    await this.light.change((device) => device.updateStripMusicSegment(this.#mode, segment));
  }

  async add(): Promise<void> {
    const { segments } = this;
    const usual = defaultStripSegment();
    const length = Math.min(usual.length, this.#free);
    // A full list returns silently, before the warning about pixels can appear.
    if (segments.length >= MOST_SEGMENTS) return;
    if (length <= 0) {
      showWarningToast(messages.noPixelsLeft(this.mostPixels));
      return;
    }
    const used = new Set(segments.map(({ id }) => id));
    // The lowest free id: with 0 and 2 in use it is 1. Ids therefore don't tell the position in
    // the list.
    const id = [0, 1, 2, 3, 4].find((number) => !used.has(number));
    if (id === undefined) return;
    // The index that the new segment will have. Until it is there, the selection is held at the
    // last existing one.
    this.chosen = segments.length;
    const segment = { ...usual, id, length };
    await this.light.change((device) => device.addStripMusicSegment(this.#mode, segment));
  }

  async remove(): Promise<void> {
    const { id } = this.segment;
    await this.light.change((device) => device.delStripMusicSegment(this.#mode, id));
  }

  /**
   * Negative when the segments are longer together than the controller can drive.
   */
  get #free(): number {
    return this.mostPixels - this.segments.reduce((sum, { length }) => sum + length, 0);
  }
}
