import { ByteWriter } from '../../app/base/ByteWriter';
import type { Datagram, Network } from '../../app/platform/Network';
import { DESK_LETTERS, DISCOVERY_PORT, DISCOVERY_REPLY } from '../wire/numbers';
import type { ControllerCore } from './ControllerCore';
import { readsAsPoll } from './LanPresence';
import { bytesOfHex } from './reportItems';
import { takeFrame } from './takeFrame';

const OUTPUTS_IN_REPLY = 4;
/** Without the zero byte at their ends. */
const SHORT_NAME = 17;
const LONG_NAME = 63;
/** The port can put out what a desk sends, and does so. */
const IS_OUTPUT = 0x80;
const KNOWS_ALL_UNIVERSES = 0x08;
const REPLY_LENGTH = 239;

/** Lets lighting desks in another network than the node's own reach it. Ends by the function that it gives. */
export async function openToDesks(
  node: ControllerCore,
  own: Network,
  broadcasts: Network,
): Promise<() => Promise<void>> {
  const { address = '' } = await own.info();
  const socket = await own.openUdp({ port: DISCOVERY_PORT });
  // Not every system tells one address what was sent to all.
  const polled = await broadcasts.openUdp({ port: DISCOVERY_PORT }).catch(() => undefined);
  const hear = ({ data, address: desk, port }: Datagram) => {
    takeFrame(node, data);
    if (node.config.operationMode !== 'artNet' || !readsAsPoll(data, DESK_LETTERS)) return;
    const replies = writeReplies(node, address);
    // Desks listen at their own port, whichever they ask from. Simple programs have only the one.
    for (const to of new Set([DISCOVERY_PORT, port])) {
      if (desk !== address || to !== DISCOVERY_PORT)
        socket.send(replies, desk, to).catch(() => undefined);
    }
  };
  const sockets = polled ? [socket, polled] : [socket];
  for (const each of sockets) each.onDatagram(hear);
  return async () => void (await Promise.all(sockets.map((each) => each.close())));
}

/** A reply has room for a few universes, which begin with the same numbers. */
function writeReplies(node: ControllerCore, address: string): Uint8Array[] {
  const { startUniverse, portUniverseCounts } = node.memory.artNet;
  const count = portUniverseCounts.reduce((sum, each) => sum + each, 0);
  const groups: number[][] = [];
  for (let universe = startUniverse; universe < startUniverse + count; universe += 1) {
    const last = groups.at(-1);
    const isNext = last && last.length < OUTPUTS_IN_REPLY && universe >> 4 === (last[0] ?? 0) >> 4;
    if (isNext) last.push(universe);
    else groups.push([universe]);
  }
  if (groups.length === 0) groups.push([]);
  return groups.map((universes, index) => writeReply(node, address, universes, index + 1));
}

function writeReply(
  { name, mac }: ControllerCore,
  address: string,
  universes: readonly number[],
  number: number,
): Uint8Array {
  const [first = 0] = universes;
  const ip = address.split('.').map(Number);
  const perOutput = (value: (universe: number) => number) =>
    Uint8Array.from({ length: OUTPUTS_IN_REPLY }, (_, output) => {
      const universe = universes[output];
      return universe === undefined ? 0 : value(universe);
    });
  const none = new Uint8Array(OUTPUTS_IN_REPLY);
  const reply = new ByteWriter()
    .bytes(DESK_LETTERS)
    .u16(DISCOVERY_REPLY, true)
    .bytes(ip)
    .u16(DISCOVERY_PORT, true)
    // The version of its firmware.
    .u16(1)
    .u8((first >> 8) & 0x7f)
    .u8((first >> 4) & 0xf)
    // No maker whom desks know, and nothing of its state.
    .bytes(new Uint8Array(6))
    .paddedText(name, SHORT_NAME)
    .u8(0)
    .paddedText(name, LONG_NAME)
    .u8(0)
    .paddedText('#0001 [0000] Ready', LONG_NAME)
    .u8(0)
    .u16(universes.length)
    .bytes(perOutput(() => IS_OUTPUT))
    .bytes(none)
    .bytes(perOutput(() => IS_OUTPUT))
    .bytes(none)
    .bytes(perOutput((universe) => universe & 0xf))
    .bytes(new Uint8Array(7))
    .bytes(bytesOfHex(mac))
    .bytes(ip)
    .u8(number)
    .u8(KNOWS_ALL_UNIVERSES)
    .toBytes();
  const whole = new Uint8Array(REPLY_LENGTH);
  whole.set(reply);
  return whole;
}
