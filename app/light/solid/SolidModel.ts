import { makeAutoObservable } from 'mobx';
import { type Argb, cctColor, colorFromHsv, hsvFromColor } from '../../base/color';
import { logError } from '../../base/log';
import { nameOfColor } from '../../common/color/nameOfColor';
import { percentText } from '../../common/slider/percentText';
import type { Effect, EffectList } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { Device } from '../../device/records/Device';
import type { Lfx } from '../../device/records/Lfx';
import { temperatureOf, whiteLevels } from '../../device/records/whiteTemperature';
import type { CustomColors } from '../../store/CustomColors';
import type { TabContent, TabsModel } from '../frame/TabsModel';
import type { Light } from '../Light';
import { presetSlots, SLOT_COUNT, slotOfWhite, whiteInSlot } from './colorSlots';
import { hasLostWhite, lostWhite } from './lostWhite';
import { OwnSlots } from './OwnSlots';

type Side = EffectList['side'];

/** One color or one white for the whole light, and the user's own ones at hand. */
export class SolidModel {
  readonly tabs: TabsModel;
  readonly tab: TabContent;
  readonly #own: OwnSlots;
  /** The cells show the user's own, not the presets. */
  isCustom = false;
  /** The own cell that takes whatever is picked next. */
  editedCell: number | undefined = undefined;
  /** Codes of the lights whose cell that is. Others of a group keep something of their own there. */
  #editedOn: readonly string[] = [];

  constructor(tabs: TabsModel, tab: TabContent, store: CustomColors) {
    this.tabs = tabs;
    this.tab = tab;
    this.#own = new OwnSlots(store);
    makeAutoObservable(this, { tabs: false, tab: false });
  }

  async load(): Promise<void> {
    await this.#own.load(this.light.devices.map(({ code }) => code));
  }

  get light(): Light {
    return this.tabs.light;
  }

  get side(): Side {
    return this.tabs.listOn(this.tab)?.side ?? 'color';
  }

  /** The light shows what is chosen here. */
  get isPlayed(): boolean {
    return this.tabs.isPlayedOn(this.tab) || hasLostWhite(this.light);
  }

  get hasColors(): boolean {
    return this.tabs.listsOn(this.tab).some(({ side }) => side === 'color');
  }

  /** White with one channel has a brightness and no temperature. */
  get hasOneWhite(): boolean {
    return this.side === 'white' && this.tabs.listOn(this.tab)?.controls.length === 0;
  }

  /** At full strength: how bright it is has a control of its own. */
  get color(): Argb {
    return colorFromHsv({ ...hsvFromColor(this.#lfx.solidColor), value: 1 });
  }

  get brightness(): number {
    return this.#lfx.brightness;
  }

  /** From 0 (warm) to 1 (cool). */
  get temperature(): number {
    return temperatureOf(this.#lfx.solidWhiteBri, this.#lfx.solidColdWhiteBri);
  }

  get whiteBrightness(): number {
    return this.#lfx.whiteLightBrightness;
  }

  /** The cells of this side, as they look. */
  get cells(): readonly Argb[] {
    if (this.side === 'color') return this.#cellSlots;
    return this.#cellSlots.map((slot) => cctColor(whiteInSlot(slot)));
  }

  /** Whether a cell holds no color of the user's own yet, for any light. */
  isFree(cell: number): boolean {
    return this.isCustom && this.#own.areRead && !this.#hasOwn(cell);
  }

  #hasOwn(cell: number): boolean {
    return this.#own.shownIn(this.#slotOf(cell)) !== undefined;
  }

  /** In a group, each light may keep colors of its own. */
  get doOwnDiffer(): boolean {
    return this.#own.doDiffer;
  }

  /** The lights whose own colors the cells show; of the edited cell alone, if there is one. */
  get owners(): readonly Device[] {
    const cells = this.editedCell === undefined ? this.cells.keys() : [this.editedCell];
    const codes = new Set([...cells].flatMap((cell) => this.#own.ownersOf(this.#slotOf(cell))));
    return this.light.devices.filter(({ code }) => codes.has(code));
  }

  /** For those who don't see the cells. */
  nameOfCell(cell: number): string {
    const slot = this.#cellSlots[cell] as Argb;
    return this.side === 'color' ? nameOfColor(slot) : percentText(whiteInSlot(slot));
  }

  showCustom(isCustom: boolean): void {
    this.isCustom = isCustom;
    this.letGoOfCell();
  }

  letGoOfCell(): void {
    this.editedCell = undefined;
  }

  /** A free cell takes what the light shows; the second tap on an own cell lets go of it. */
  async chooseCell(cell: number): Promise<void> {
    if (this.isFree(cell) && this.editedCell !== cell) {
      this.editedCell = cell;
      this.#editedOn = this.#own.codes;
      const taken =
        this.side === 'color' ? this.setColor(this.color) : this.setTemperature(this.temperature);
      // Until a slow light has taken it, the next cell may have been tapped.
      await Promise.all([taken, this.keepCell()]);
      return;
    }
    const stored = this.#cellSlots[cell] as Argb;
    this.editedCell =
      this.isCustom && this.#hasOwn(cell) && this.editedCell !== cell ? cell : undefined;
    this.#editedOn = this.#own.ownersOf(this.#slotOf(cell));
    if (this.side === 'color') await this.setColor(stored, this.#brightnessOf(stored));
    else await this.setTemperature(whiteInSlot(stored));
  }

  async setColor(color: Argb, brightness = this.brightness): Promise<void> {
    this.#putIntoCell(this.#kept(color, brightness));
    await this.#change('color', (device) => device.setSolidColor(color, brightness));
  }

  async setTemperature(temperature: number): Promise<void> {
    this.#putIntoCell(slotOfWhite(temperature));
    const [whiteBri, coldWhiteBri] = whiteLevels(temperature);
    await this.#change('white', (device) => device.setSolidColorTemp(whiteBri, coldWhiteBri));
  }

  async setWhiteBrightness(brightness: number): Promise<void> {
    await this.#change('white', (device) => device.setSolidWhiteBrightness(brightness));
  }

  /** The user has let go: what the edited cell holds now is kept. */
  async keepCell(): Promise<void> {
    if (this.editedCell === undefined) return;
    try {
      await this.#own.save(this.#slotOf(this.editedCell), this.#editedOn);
    } catch (error) {
      logError('SolidModel', `color not kept: ${error}`);
    }
  }

  /** The edited cell follows the brightness, which has a control of its own. */
  async keepBrightness(): Promise<void> {
    if (!this.#keepsBrightness || this.#lfx.modeType !== 'solidColor') return;
    this.#putIntoCell(this.#kept(this.color, this.brightness));
    await this.keepCell();
  }

  get #keepsBrightness(): boolean {
    return familyOf(this.light.model).colorsKeepBrightness === true;
  }

  #brightnessOf(cellColor: Argb): number {
    return this.isCustom && this.#keepsBrightness ? hsvFromColor(cellColor).value : this.brightness;
  }

  /** In the dark all colors are the same: then the cell keeps what it has. */
  #kept(color: Argb, brightness: number): Argb | undefined {
    if (!this.#keepsBrightness) return color;
    const isDark = Math.round(255 * brightness) === 0;
    return isDark ? undefined : colorFromHsv({ ...hsvFromColor(color), value: brightness });
  }

  get #lfx(): Readonly<Lfx> {
    const { lfx } = this.light.state;
    return hasLostWhite(this.light) ? { ...lfx, ...lostWhite(lfx) } : lfx;
  }

  get #cellSlots(): readonly Argb[] {
    const slots = presetSlots.map((preset, slot) =>
      this.isCustom ? (this.#own.shownIn(slot) ?? preset) : preset,
    );
    return this.side === 'color' ? slots.slice(0, SLOT_COUNT) : slots.slice(SLOT_COUNT);
  }

  #slotOf(cell: number): number {
    return this.side === 'color' ? cell : cell + SLOT_COUNT;
  }

  #putIntoCell(color: Argb | undefined): void {
    if (this.editedCell !== undefined && color !== undefined) {
      this.#own.put(this.#slotOf(this.editedCell), color, this.#editedOn);
    }
  }

  /** A timer or another phone may have set the light to something else meanwhile. */
  async #change(side: Side, send: (device: DeviceOperations) => Promise<void>): Promise<void> {
    const effect = this.#effect(side);
    if (effect) await this.tabs.changeOf(effect, send);
  }

  #effect(side: Side): Effect | undefined {
    const list = this.tabs.listsOn(this.tab).find((each) => each.side === side);
    return list && this.tabs.effectOn(this.tab, list);
  }
}
