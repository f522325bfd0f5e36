/*
 * Takes a datagram with light data and writes its colors into the memory of a controller's
 * outputs. The controller's mode and the first letters decide which reader unpacks the header;
 * both readers leave address and channels to `universeIn`. `show` then looks for the output whose
 * range holds the address. Datagrams that are too short, of another kind or for no output are
 * dropped silently.
 */
import { ByteReader } from '../../app/base/ByteReader';
import { DESK_LETTERS, DISCOVERY_LETTERS, FRAME_DATA } from '../wire/numbers';
import type { ControllerCore } from './ControllerCore';

interface Universe {
  address: number;
  channels: Uint8Array;
}

const beginsWith = (datagram: Uint8Array, letters: readonly number[]) =>
  datagram.length > letters.length && letters.every((byte, index) => datagram[index] === byte);

/** From the app, hidden by a byte that only those know who know the controller's model. */
function universeOfApp(datagram: Uint8Array, model: number): Universe | undefined {
  const reader = new ByteReader(datagram);
  reader.skip(DISCOVERY_LETTERS.length);
  // Twelve bytes are left of the header: the type, two single bytes, four skipped ones, address
  // and length. Checking them together lets the reads below go on without further checks.
  if (!reader.has(12) || reader.u16(true) !== FRAME_DATA) return undefined;
  reader.skip(1);
  // The mask applies to the channels only; address and length are read as they are.
  const mask = reader.u8() ^ (model & 0xff);
  reader.skip(4);
  return universeIn(reader, (byte) => byte ^ mask);
}

/** From a lighting desk. */
function universeOfDesk(datagram: Uint8Array): Universe | undefined {
  const reader = new ByteReader(datagram);
  reader.skip(DESK_LETTERS.length);
  if (!reader.has(10) || reader.u16(true) !== FRAME_DATA) return undefined;
  // The protocol's version, a running number, and the desk's own output.
  reader.skip(4);
  return universeIn(reader, (byte) => byte);
}

function universeIn(reader: ByteReader, shown: (byte: number) => number): Universe | undefined {
  const low = reader.u8();
  // The low byte comes first, and the top bit of the high one is ignored: 0F 01 gives 0x10f.
  const address = ((reader.u8() & 0x7f) << 8) | low;
  const length = reader.u16();
  return reader.has(length)
    ? { address, channels: Uint8Array.from(reader.bytes(length), shown) }
    : undefined;
}

/** Shows colors that were sent to it, if it is in the mode for their sender. */
export function takeFrame(controller: ControllerCore, datagram: Uint8Array): void {
  const { operationMode } = controller.config;
  let universe: Universe | undefined;
  if (operationMode === 'tavNet' && beginsWith(datagram, DISCOVERY_LETTERS)) {
    universe = universeOfApp(datagram, controller.model);
  } else if (operationMode === 'artNet' && beginsWith(datagram, DESK_LETTERS)) {
    universe = universeOfDesk(datagram);
  }
  if (universe) show(controller, universe);
}

function show({ memory }: ControllerCore, { address, channels }: Universe): void {
  const { startUniverse, channelsPerUniverse, portUniverseCounts } = memory.artNet;
  // Ranges follow one another without gaps: from 0x10f with counts 2, 0, 1, output 2 begins at
  // 0x111.
  let first = startUniverse;
  for (const [output, count] of portUniverseCounts.entries()) {
    if (address >= first && address < first + count) {
      const shown = memory.outputs.get(output);
      const length = count * channelsPerUniverse;
      // Starts from what the output shows, as a datagram brings one universe and the others must
      // stay. Older colors are cut to the new length, since `set` throws if they don't fit.
      const colors = new Uint8Array(length);
      if (shown) colors.set(shown.subarray(0, length));
      // Surplus channels would spill into the next universe.
      const used = channels.subarray(0, channelsPerUniverse);
      colors.set(used, (address - first) * channelsPerUniverse);
      memory.outputs.set(output, colors);
      return;
    }
    first += count;
  }
}
