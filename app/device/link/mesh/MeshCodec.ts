import type { PacketCodec, ReplyReader } from '../../command/PacketCodec';

/** The byte in front of each command and of its answer. */
const COMMAND = 1;
/** What a message of 32 segments holds besides its own numbers. */
const LONGEST = 376;

/** Commands as messages of a mesh, which are encrypted anyway and cut where they are sent. */
export const meshCodec: PacketCodec = {
  maxPacketSize: LONGEST,
  maskByte: 0,
  encode: (code, _, args) => [Uint8Array.from([COMMAND, code, ...Array.from(args)])],
  readReply: (code): ReplyReader => ({
    claimsNext: false,
    take: ([kind, answered, ...payload]) =>
      kind === COMMAND && answered === code ? Uint8Array.from(payload) : undefined,
  }),
};
