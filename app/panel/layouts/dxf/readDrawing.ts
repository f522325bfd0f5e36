import type { Point } from '../LayoutDiagram';
import type { DxfPair } from './readPairs';

export interface Circle extends Point {
  readonly radius: number;
}

export interface Line {
  readonly start: Point;
  readonly end: Point;
}

export interface Label {
  readonly text: string;
  /** Where it begins, and the point that it is aligned to, if any. */
  readonly points: readonly Point[];
}

/** What counts of a drawing, in millimeters, with y upwards. */
export interface Drawing {
  readonly circles: readonly Circle[];
  readonly lines: readonly Line[];
  readonly labels: readonly Label[];
}

const UNITS_VARIABLE = '$INSUNITS';
/** How many millimeters a unit has. Drawings without one, or in any other, are taken for millimeters. */
const mmPerUnit: ReadonlyMap<number, number> = new Map([
  [1, 25.4],
  [5, 10],
  [6, 1000],
]);

const ENTITY = 0;
const TEXT = 1;
const NAME = 2;
const VARIABLE = 9;
const RADIUS = 40;
const ON_PAPER = 67;
const UNITS = 70;
const DIRECTION = 230;

/** An entity's first value of each code. */
class Entity {
  readonly kind: string;
  readonly #values = new Map<number, string>();

  constructor(kind: string) {
    this.kind = kind;
  }

  add({ code, value }: DxfPair): void {
    if (!this.#values.has(code)) this.#values.set(code, value);
  }

  text(code: number): string {
    return this.#values.get(code)?.trim() ?? '';
  }

  number(code: number): number {
    const value = Number(this.text(code));
    return Number.isFinite(value) ? value : 0;
  }

  /** The coordinates with the codes 10 and 20, or 11 and 21. */
  point(which: 0 | 1, scale: number): Point | undefined {
    if (!this.#values.has(10 + which)) return undefined;
    return { x: this.number(10 + which) * scale, y: this.number(20 + which) * scale };
  }

  /** Circles and texts that are seen from behind count x the other way round; lines never do. */
  facingPoint(which: 0 | 1, scale: number): Point | undefined {
    const point = this.point(which, scale);
    return point && this.number(DIRECTION) < 0 ? { x: -point.x, y: point.y } : point;
  }
}

const origin: Point = { x: 0, y: 0 };

interface Drawn {
  circles: Circle[];
  lines: Line[];
  labels: Label[];
}

/** Other kinds, such as what is put together in blocks, aren't looked at. */
const adders: Readonly<Record<string, (drawn: Drawn, entity: Entity, scale: number) => void>> = {
  CIRCLE: ({ circles }, entity, scale) =>
    circles.push({
      ...(entity.facingPoint(0, scale) ?? origin),
      radius: entity.number(RADIUS) * scale,
    }),
  LINE: ({ lines }, entity, scale) =>
    lines.push({
      start: entity.point(0, scale) ?? origin,
      end: entity.point(1, scale) ?? origin,
    }),
  TEXT({ labels }, entity, scale) {
    const alignedTo = entity.facingPoint(1, scale);
    const start = entity.facingPoint(0, scale) ?? origin;
    labels.push({ text: entity.text(TEXT), points: alignedTo ? [start, alignedTo] : [start] });
  },
};

/** Gives nothing when the pairs are no whole drawing. */
export function readDrawing(pairs: Iterable<DxfPair>): Drawing | undefined {
  let drawing: Drawing | undefined;
  let drawn: Drawn = { circles: [], lines: [], labels: [] };
  let section = '';
  let entity: Entity | undefined;
  let variable = '';
  let scale = 1;

  for (const pair of pairs) {
    const { code } = pair;
    if (code !== ENTITY) {
      if (section === '' && code === NAME) section = pair.value.trim();
      else if (section === 'ENTITIES') entity?.add(pair);
      else if (section === 'HEADER' && code === VARIABLE) variable = pair.value.trim();
      else if (section === 'HEADER' && code === UNITS && variable === UNITS_VARIABLE) {
        scale = mmPerUnit.get(Number(pair.value)) ?? 1;
      }
      continue;
    }
    // What lies on a sheet to be printed is no part of the drawing.
    if (entity && entity.number(ON_PAPER) !== 1) adders[entity.kind]?.(drawn, entity, scale);
    entity = undefined;
    const kind = pair.value.trim();
    if (kind === 'EOF') break;
    if (kind === 'SECTION') {
      section = '';
      drawn = { circles: [], lines: [], labels: [] };
    } else if (kind === 'ENDSEC') {
      if (section === 'ENTITIES') drawing = drawn;
      section = '';
    } else if (section === 'ENTITIES' && Object.hasOwn(adders, kind)) {
      entity = new Entity(kind);
    }
  }
  return drawing;
}
