/*
 * Turns the text of a layout file into a LayoutDiagram and back. Small readers check each field
 * and throw on values that can't be; readLayout puts them together and chooses by the type between
 * a drawing with ports and a layout of panels. Writing goes the other way, with drawings put
 * together partly by hand because their numbers need a fixed form. Names, wirings and places look
 * different in the file and in memory, so a change to one direction needs its counterpart in the
 * other.
 */
import {
  decimal,
  integer,
  type JsonReader,
  listOf,
  map,
  optional,
  record,
  text,
} from '../../base/json';
import { LedPanelWiring } from '../../device/enumerations';
import { real } from '../animations/stored';
import type {
  DxfLayoutDiagram,
  LayoutDiagram,
  LedPanel,
  LedPixel,
  LedPort,
  Point,
} from './LayoutDiagram';
import { nextPanelId } from './panels';

/**
 * Stands in when the radius is missing, isn't a number or is 0, since each of these is falsy once
 * parsed.
 */
const SMALLEST_RADIUS = 0.5;

const side: JsonReader<number> = (json) => {
  const length = integer(json);
  if (length < 1) throw new RangeError(`${length} is no size`);
  return length;
};

/**
 * Files hold a wiring as a number. An unknown one is refused here, so that writeLayout has a code
 * for each wiring that was read.
 */
const wiring: JsonReader<LedPanelWiring> = (json) => {
  const known = LedPanelWiring.fromCode(integer(json));
  if (!known) throw new RangeError(`There is no wiring ${json}`);
  return known;
};

/**
 * The body isn't among these fields because its form depends on the type, which must be read
 * first. The radius is a text in the file, such as "0.8".
 */
const common = record({
  name: optional(text),
  width: side,
  height: side,
  type: optional(text),
  led_pixel_radius: optional(text),
});

const panel = record({
  id: optional(integer),
  group_id: integer,
  width: side,
  height: side,
  top_left: record<Point>({ x: integer, y: integer }),
  wiring,
});

const pixel: JsonReader<LedPixel> = (json) => {
  const { position, x, y } = record({ position: integer, x: decimal, y: decimal })(json);
  return { position, location: { x, y } };
};

const port = record<LedPort>({ portNo: integer, pixels: listOf(pixel) });

/** Reads the file of a layout; fails when anything in it can't be what somebody has laid out. */
export function readLayout(file: string): LayoutDiagram {
  const json = map(JSON.parse(file));
  const { name = '', width, height, type, led_pixel_radius } = common(json);
  if (type === 'dxf') {
    return {
      kind: 'dxf',
      name,
      width,
      height,
      ledPixelRadius: Number.parseFloat(led_pixel_radius ?? '') || SMALLEST_RADIUS,
      ports: listOf(port)(json.body),
    };
  }
  return { kind: 'panels', name, width, height, ledPanels: panelsOf(json.body) };
}

/** Editors tell panels apart by their ids: those without one of their own get a new one. */
function panelsOf(json: unknown): LedPanel[] {
  const read = listOf(panel)(json);
  // Numbers from here are handed out without a look at the taken ones, so the first must lie above
  // every id in the file, including those of later panels.
  let free = nextPanelId(read);
  const taken = new Set<number>();
  return read.map(({ id, group_id, top_left, ...rest }) => {
    // The first panel with an id keeps it; a later one with the same id is treated as if it had
    // none.
    const own = id === undefined || taken.has(id) ? free++ : id;
    taken.add(own);
    return { id: own, groupId: group_id, topLeft: top_left, ...rest };
  });
}

export function writeLayout(layout: LayoutDiagram): string {
  const { width, height } = layout;
  const head = { name: layout.name || null, width, height };
  if (layout.kind === 'dxf') return writeDrawing(head, layout);
  const body = layout.ledPanels.map((each) => ({
    id: each.id,
    group_id: each.groupId,
    width: each.width,
    height: each.height,
    top_left: { x: each.topLeft.x, y: each.topLeft.y },
    wiring: LedPanelWiring.codeOf(each.wiring),
  }));
  return JSON.stringify({ ...head, type: 'regular', body });
}

/** Older versions of the app read no places without a fraction, and JSON.stringify leaves out ".0". */
function writeDrawing(head: object, { ports, ledPixelRadius }: DxfLayoutDiagram): string {
  const pixelText = ({ position, location }: LedPixel) =>
    `{"position":${position},"x":${real.write(location.x)},"y":${real.write(location.y)}}`;
  const portText = ({ portNo, pixels }: LedPort) =>
    `{"portNo":${portNo},"pixels":[${pixels.map(pixelText).join()}]}`;
  // Without its closing brace the head can be continued by hand, while JSON.stringify still
  // escapes the name. The brace comes back at the end of the returned text.
  const start = JSON.stringify({ ...head, type: 'dxf' }).slice(0, -1);
  const radius = JSON.stringify(real.write(ledPixelRadius));
  return `${start},"body":[${ports.map(portText).join()}],"led_pixel_radius":${radius}}`;
}
