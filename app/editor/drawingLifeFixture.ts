/*
 * Plays a random walk of somebody who edits effects while the page, the host and the panel come
 * and go, and notes what goes wrong. The seed decides the choices, so a failed walk can be
 * repeated. `live` hangs a panel, opens a document and then makes changes, each undone and redone
 * at once, with other events in between. The open document, the saved texts and the lights of the
 * panel are compared along the way. A difference lands in `faults` and ends the walk, while
 * `events` tells how it came to that.
 */
import { observable, reaction } from 'mobx';
import { vi } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../tests/testPlatform';
import { BLUE, GREEN, RED, WHITE } from '../base/color';
import { DeviceScannerService } from '../device/discovery/DeviceScanner';
import { FilterMode } from '../device/enumerations';
import { dice, soon } from '../device/session/sessionFixture';
import { type AnimationOf, creativeNames, newAnimation } from '../panel/animations/animations';
import { boardPixels, type GraffitiBoard, newBoard, onPicture } from '../panel/animations/graffiti';
import { writeDocument } from '../panel/documents/documentText';
import {
  type EffectDocument,
  effectsOfCategory,
  firstDocuments,
  LayerBlendMode,
  newDocument,
} from '../panel/documents/EffectDocument';
import { readOpenWork } from '../panel/library/openWork';
import { RecentEffects } from '../panel/library/RecentEffects';
import type { Platform } from '../platform/Platform';
import { Lifetime } from '../shell/Lifetime';
import { type Navigator, NavigatorService } from '../shell/Navigator';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { LocalStore } from '../store/LocalStore';
import { eraser, type Ink, Sketch } from './drawing/board/Sketch';
import { DrawingModel } from './drawing/DrawingModel';
import { drawFrame } from './drawing/frames/drawFrame';
import { type FrameNames, framesOf, settingsOf } from './drawing/frames/framesOf';
import { openDraft } from './effect/openDraft';
import { openWorkshop, toolPropsOf, type WorkshopParts } from './effect/openWorkshop';
import type { ToolProps } from './effect/Tool';
import { type HungPanel, hangPanel, lightsOf } from './hungPanelFixture';

const colors = [RED, GREEN, BLUE, WHITE];
/**
 * The gradient has its four colors at 0, 80, 160 and 240.
 */
const inks: readonly Ink[] = [
  ...colors.map((color) => ({ color, gradient: undefined })),
  { color: RED, gradient: colors.map((color, place) => ({ position: 80 * place, color })) },
  eraser,
];
/**
 * Texts that are easily damaged on their way through a file: several scripts, a joined emoji, a
 * quote with a backslash, a line separator and half of a surrogate pair.
 */
const words = ['Hello 1.0', 'สวัสดี', 'مرحبا', '👨‍👩‍👧', '"\\n', '\u2028\n', '\ud83d', ' '];

/** What people do with their buttons, the walk does itself. */
const tools: Readonly<Partial<Record<EffectDocument['category'], object>>> = {
  graffiti: { Board: true },
  text: { layersAbove: 1 },
  multiframeGraffiti: {},
  image: {},
  gif: {},
};

/**
 * One flag for each layer: `false,true` if only the second of two is hidden.
 */
const hiddenIn = ({ layers }: EffectDocument) => layers.map(({ visible }) => !visible).join();

/** Without its name, which undo leaves alone. */
const contentOf = (document: EffectDocument) =>
  hiddenIn(document) + writeDocument({ ...document, name: undefined });

/**
 * Only writing fails while the host is away; reading goes on as before.
 */
class FilesOfHost extends MemoryFiles {
  isAway = false;

  override async write(path: string, data: Uint8Array): Promise<void> {
    if (this.isAway) throw new Error('The host is away');
    await super.write(path, data);
  }
}

interface Work extends ReturnType<typeof openWorkshop> {
  lifetime: Lifetime;
}

/**
 * A name that begins with "no " is a promise: `#change` reports a fault if such a change alters
 * the document.
 */
type Happening = [name: string, happen: () => unknown];

/** Somebody who draws for a panel, and what happens meanwhile to the page, the host and the panel. */
export class DrawingLife {
  readonly events: string[] = [];
  readonly faults: string[] = [];
  readonly #next: () => number;
  readonly #files = new FilesOfHost();
  /**
   * Files and databases outlive the reloads of the walk; what reads them is made anew.
   */
  readonly #databases = new MemoryDatabases();
  /** What must be among the recent effects, by their numbers. */
  readonly #saved = new Map<number | undefined, string>();
  #recent = new RecentEffects(new LocalStore(this.#databases), this.#files);
  /**
   * `live` sets the panel and `#open` the work, before other methods use them.
   */
  #panel!: HungPanel;
  #work!: Work;

  constructor(seed: number) {
    // Seeds 1 and 2 become 7919 and 15838, and the first five throws are dropped before anything
    // is chosen.
    this.#next = dice(seed * 7919);
    for (let count = 0; count < 5; count += 1) this.#next();
  }

  async live(steps: number): Promise<void> {
    // The panel comes first: the platform registered below is made of its network and locks.
    this.#panel = await hangPanel((sides) => this.#roll(sides));
    this.events.push(this.#panel.name);
    const { network, locks } = this.#panel;
    const platform = { files: this.#files, network, locks } as unknown as Platform;
    services.register(PlatformService, () => platform);
    services.register(DeviceScannerService, () => ({ startScan: () => ({ stop() {} }) }) as never);
    await this.#open(this.#choose());
    // The walk stops at the first fault, so the last events are those that led to it.
    for (let step = 0; step < steps && this.faults.length === 0; step += 1) {
      await this.#change();
      // About every second change is followed by a happening. The happenings are listed after the
      // change, so they see the document that it made.
      if (this.#roll(2) > 0) continue;
      const [name, happen] = this.#one(this.#happenings());
      this.events.push(`- ${name}`);
      await happen();
    }
    // The host may still be away from an earlier step; it has to be back so that the last checks
    // and the closing can write.
    this.#files.isAway = false;
    await this.#checkPanel();
    await this.#checkRecent();
    await this.#close();
  }

  #fault(text: string): void {
    this.faults.push(text);
    this.events.push(`!!! ${text}`);
  }

  /**
   * A whole number from 0 to `sides - 1`: with 6 sides, 0.99 gives 5.
   */
  #roll(sides: number): number {
    return Math.floor(this.#next() * sides);
  }

  /**
   * The list must not be empty: the cast would hide an `undefined`.
   */
  #one<Item>(items: readonly Item[]): Item {
    return items[this.#roll(items.length)] as Item;
  }

  /**
   * From no time up to `most` times, both included: for 3, the roll has four sides.
   */
  #times(most: number, work: () => void): void {
    for (let count = this.#roll(most + 1); count > 0; count -= 1) work();
  }

  /** Something new, or what was saved before. */
  #choose(): EffectDocument {
    // Each saved effect weighs as much as one of the five beginnings: with five saved, every
    // second choice opens one of them on average. The pictures are rolled even if something else
    // is chosen, which uses up throws but stays the same for a seed.
    const { width, height } = this.#panel.layout;
    const { image, gif, text, multiframeGraffiti } = firstDocuments;
    const drawing = newAnimation('Graffiti', { board: newBoard(width, height) });
    const frames = newAnimation('Frame-by-frame', { frames: this.#pictures(), width, height });
    const kept = this.#recent.effects ?? [];
    return this.#one([
      newDocument('graffiti', drawing),
      newDocument('multiframeGraffiti', frames),
      multiframeGraffiti,
      this.#one([image, gif, text]),
      this.#one(effectsOfCategory('basic')),
      ...kept,
    ]);
  }

  #pictures(): Uint32Array[] {
    const { width, height } = this.#panel.layout;
    // One to four pictures, each with one color per light of the layout's width times height.
    return Array.from({ length: 1 + this.#roll(4) }, () =>
      Uint32Array.from({ length: width * height }, () => this.#one(colors)),
    );
  }

  async #open(document: EffectDocument): Promise<void> {
    this.events.push(`open ${document.category} ${document.id ?? ''}`);
    const { light, layout } = this.#panel;
    const lifetime = new Lifetime();
    const tool = tools[document.category] as WorkshopParts['tool'];
    // The draft is asked for as on a resumed page, so that unsaved work comes back after a reload.
    const parts = { light, layout, document, tool, ...(await openDraft(document, true)) };
    const work = openWorkshop(lifetime, observable({ onTop: true }), parts);
    this.#work = { ...work, lifetime };
    // On the page, the drawing board itself shows its colors on the panel. Here a reaction does
    // it, at once and after each change of the document, until the lifetime ends.
    if (document.category !== 'graffiti') return;
    const look = () => work.panel.show(lightsOf(boardIn(work.editor.document), layout));
    lifetime.add(reaction(() => work.editor.document, look, { fireImmediately: true }));
  }

  async #close(): Promise<void> {
    // The lifetime ends first; then three seconds pass, so that pending timers run out before
    // something else is opened.
    this.#work.lifetime.end();
    await vi.advanceTimersByTimeAsync(3000);
  }

  /** Whatever people do is undone at once, and done again. */
  async #change(): Promise<void> {
    const { editor } = this.#work;
    const { history } = editor;
    const content = () => contentOf(editor.document);
    const before = content();
    const [name, change] = this.#one(this.#changes());
    this.events.push(name);
    await change();
    const after = content();
    if (after === before) return;
    // A change without effect has returned above, so anything that gets here under such a name did
    // alter the document.
    if (name.startsWith('no ')) this.#fault('it has left a trace');
    // A single undo must take back the whole change, even a slide or a word that consisted of many
    // small movements.
    history.undo();
    if (content() !== before) this.#fault('undo gives something else');
    // Goes back to the very beginning and counts the way: with two older steps, `steps` ends at 3,
    // and three times redo must lead to the newest content again.
    let steps = 1;
    for (; history.canUndo; steps += 1) history.undo();
    for (; steps > 0; steps -= 1) history.redo();
    if (content() !== after) this.#fault('redo gives something else');
  }

  #changes(): Happening[] {
    const { editor, panel } = this.#work;
    const { layers, category } = editor.document;
    const props = toolPropsOf(editor, panel);
    // However many movements there were, `endDrag` closes them into one step of undo.
    const slide = () => {
      this.#times(4, () => props.drag({ speed: this.#next() / 2 }));
      props.endDrag();
    };
    const changes: Happening[] = [['speed', slide]];
    // The first layer decides what can be done. Animations without a case here have only their
    // speed, and their layers if the effect is a basic one.
    switch (layers[0]?.animation.name) {
      case 'Graffiti':
        return [...changes, ...this.#drawings(props as unknown as ToolProps<'Graffiti'>)];
      case 'Pixel Art':
      case 'Frame-by-frame':
        return [...changes, ...this.#frames(props as unknown as ToolProps<FrameNames>)];
      case 'Image':
      case 'Gif': {
        const { width, height } = panel.layout;
        const choose = () => props.change({ frames: this.#pictures(), width, height } as object);
        return [...changes, ['pictures', choose]];
      }
      case 'Text': {
        const type = () => {
          for (const letter of this.#one(words)) {
            // Read anew for each letter: `props` still holds the text from before the first one,
            // so only the last letter would be left.
            const { animation } = editor.document.layers[0] as { animation: AnimationOf<'Text'> };
            props.drag({ text: animation.parameters.text + letter } as object);
          }
          props.endDrag();
        };
        return [...changes, ['type', type], ['type', type], ...this.#layers()];
      }
    }
    return category === 'basic' ? [...changes, ...this.#layers()] : changes;
  }

  #drawings({ animation, change, changeBelow }: ToolProps<'Graffiti'>): Happening[] {
    const { board } = animation.parameters;
    const draw = () => {
      const drawn = this.#drawLine(board);
      if (drawn) change({ board: drawn });
    };
    // Inserts as the buttons of the graffiti tool do: the picture goes below what was undone, and
    // `onPicture` makes the board that redo brings back.
    const insert = () => {
      const [picture = new Uint32Array()] = this.#pictures();
      changeBelow({ board: { ...board, picture, strokes: [] } }, (undone) => ({
        board: onPicture(undone.board, board, picture),
      }));
    };
    // Entries that are there several times come up more often: three lines for one picture.
    return [
      ['line', draw],
      ['line', draw],
      ['line', draw],
      ['picture', insert],
    ];
  }

  #drawLine(board: GraffitiBoard): GraffitiBoard | undefined {
    const { columns, rows } = board;
    const sketch = new Sketch(board);
    // Points reach one step beyond each edge: with 16 columns, x goes from -1 to 16, while the
    // board has 0 to 15.
    const point = () => ({ x: this.#roll(columns + 2) - 1, y: this.#roll(rows + 2) - 1 });
    sketch.begin(this.#one(inks), point());
    this.#times(3, () => sketch.drawTo(point()));
    // The colors must be read before `end`. What was seen while drawing has to equal what the
    // finished strokes give when the board is drawn from them.
    const seen = sketch.colors.join();
    const drawn = sketch.end();
    if (drawn && boardPixels(drawn).join() !== seen) this.#fault('a line looks different');
    return drawn;
  }

  #frames(props: ToolProps<FrameNames>): Happening[] {
    const { animation, change, panel } = props;
    const frames = framesOf(animation, panel.layout);
    // One place more than there are frames: with three, 0 to 3. At the last one, `toSpliced`
    // removes nothing.
    const place = this.#roll(frames.length + 1);
    const draw = (isDone: boolean) => () => {
      // Takes the place of the page that `drawFrame` opens: it draws up to three lines, takes back
      // some of them and returns the board, or nothing when somebody leaves without finishing.
      const open = async (_: unknown, opened: { board: GraffitiBoard; onDrawn: () => void }) => {
        const model = new DrawingModel(opened.board, opened.onDrawn);
        this.#times(3, () => {
          const drawn = this.#drawLine(model.board);
          if (drawn) model.history.do(drawn);
        });
        this.#times(3, () => model.history.undo());
        return isDone ? model.board : undefined;
      };
      // Registered just before each use, since `open` belongs to this `isDone` and these throws.
      services.register(NavigatorService, () => ({ open }) as unknown as Navigator);
      return drawFrame(props, place, this.#work);
    };
    const remove = () => change(settingsOf(animation, frames.toSpliced(place, 1), panel.layout));
    return [
      ['frame', draw(true)],
      ['frame', draw(true)],
      ['no frame', draw(false)],
      ['remove', remove],
    ];
  }

  #layers(): Happening[] {
    const { editor, layers } = this.#work;
    const { length } = editor.document.layers;
    const place = this.#roll(length);
    const play = () => layers.play(this.#one(creativeNames));
    const changes = {
      layer: () => length < 3 && layers.add(),
      'no layer': () => {
        // Adding and playing are both taken back by `cancel`, so the document must be as before.
        layers.add();
        play();
        layers.cancel();
      },
      play: () => {
        // `play` and `remove` take no place: they work on the layer selected before.
        layers.select(place);
        if (layers.canRemove) play();
      },
      mix: () => {
        const filter = this.#one(FilterMode.members);
        editor.changeLayer(place, { filter, blend: this.#one(LayerBlendMode.members) });
      },
      hide: () => editor.changeLayer(place, { visible: this.#roll(2) === 0 }),
      remove: () => {
        layers.select(place);
        if (layers.canRemove) layers.remove();
      },
    };
    return Object.entries(changes).map(([name, change]) => {
      // Closes the layer each time, so that the next change doesn't begin with one still selected.
      const finish = () => {
        change();
        layers.close();
      };
      return [name, finish];
    });
  }

  #happenings(): Happening[] {
    const { editor } = this.#work;
    const { history, document } = editor;
    // Saving is listed twice to come up more often. Loading anew announces itself with
    // `beforeunload`, and what the page has written by then must be enough. A crash gives no sign,
    // so the page gets three seconds to write by itself.
    return [
      ['undo', () => this.#times(3, () => history.undo())],
      ['redo', () => history.redo()],
      ['save', () => this.#save(document)],
      ['save', () => this.#save(document)],
      ['save a copy', () => this.#save({ ...document, id: undefined })],
      ['leave', () => this.#leave()],
      ['load anew', () => this.#reload(() => window.dispatchEvent(new Event('beforeunload')))],
      ['crash', () => this.#reload(() => vi.advanceTimersByTimeAsync(3000))],
      ['the host goes', () => Object.assign(this.#files, { isAway: true })],
      ['the host is back', () => Object.assign(this.#files, { isAway: false })],
      ['the panel goes', () => this.#panel.loseFor(1000 * this.#roll(40))],
      ['another phone', () => this.#panel.lend()],
      ['look', () => this.#checkPanel()],
    ];
  }

  async #save(document: EffectDocument): Promise<void> {
    const { editor } = this.#work;
    if (!editor.hasContent || this.#files.isAway) return;
    const stored = await this.#recent.save({ ...document, name: document.name ?? 'Mine' });
    // The editor goes on with what was stored, including its number. Saving again under that
    // number replaces the entry in `#saved`, while a copy adds one.
    editor.keepAs(stored);
    this.#saved.set(stored.id, writeDocument(stored));
  }

  async #leave(): Promise<void> {
    this.#files.isAway = false;
    // The same order as on the page: the history is given up before the work ends.
    this.#work.editor.history.giveUp();
    await this.#close();
    await this.#open(this.#choose());
  }

  /** Nothing of the page is left but what it has written. */
  async #reload(last: () => unknown): Promise<void> {
    const { document, history } = this.#work.editor;
    this.#files.isAway = false;
    await last();
    // Closing can still write, which a page that is gone can't do. So the open work and the files
    // are taken before it and the files are put back after it.
    const kept = sessionStorage.getItem('work');
    const files = [...this.#files.stored];
    await this.#close();
    this.#files.stored.clear();
    for (const [path, content] of files) this.#files.stored.set(path, content);
    await this.#checkRecent();
    const work = readOpenWork(kept ?? '');
    await this.#open(work.document as EffectDocument);
    const { document: shown } = this.#work.editor;
    // The number is compared as well as the text, so that the next save goes to the same effect.
    const isSame = shown.id === document.id && writeDocument(shown) === writeDocument(document);
    // Files don't tell what is hidden in what was saved.
    const isHidden = !history.isChanged || hiddenIn(shown) === hiddenIn(document);
    if (!isSame || !isHidden) this.#fault('it is not what it was');
  }

  async #checkRecent(): Promise<void> {
    // A new store and a new list know only what databases and files hold, not what the old ones
    // had in memory.
    this.#recent = new RecentEffects(new LocalStore(this.#databases), this.#files);
    await this.#recent.load();
    const found = this.#recent.effects ?? [];
    const isSame = (effect: EffectDocument) => writeDocument(effect) === this.#saved.get(effect.id);
    // The count finds effects that are lost or too many; the texts find those that have changed.
    if (found.length !== this.#saved.size || !found.every(isSame))
      this.#fault('what was saved differs');
  }

  async #checkPanel(): Promise<void> {
    const { panel, editor } = this.#work;
    const { document, hasContent } = editor;
    if (!hasContent) return;
    // First the live picture is compared, after three seconds for it to arrive. Then live is
    // switched off, and the panel must play the same by itself. At the end it is live again for
    // the rest of the walk.
    if (!panel.isLive) await soon(panel.setLive(true));
    await vi.advanceTimersByTimeAsync(3000);
    if (!this.#panel.shows(document)) this.#fault('the panel shows something else');
    await soon(panel.setLive(false));
    if (!(await this.#panel.keeps(document))) this.#fault('the panel plays something else');
    await soon(panel.setLive(true));
  }
}

/**
 * Only for documents whose first layer is a graffiti: the cast doesn't check it.
 */
const boardIn = ({ layers: [first] }: EffectDocument) =>
  (first as { animation: AnimationOf<'Graffiti'> }).animation.parameters.board;
