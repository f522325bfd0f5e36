/** One command as it reached the controller, its arguments already readable. */
export interface CommandPacket {
  code: number;
  args: number[];
  /** Hides the arguments on the wire, and the data that follows them. */
  key: number;
  /** Bytes that the sender has announced beyond the arguments. */
  following: number;
  /** The member of a set that it is for, which the leader passes it on to. */
  member?: number;
}

/** How commands and answers look on one kind of connection, from the controller's side. */
export interface PacketFraming {
  /** Gives the command once it is whole; nothing for a part of one or for anything else. */
  readCommand(packet: Uint8Array): CommandPacket | undefined;
  writeAnswer(
    code: number,
    status: number,
    payload: readonly number[],
    member?: number,
  ): Uint8Array[];
}

export function unhidden(bytes: Iterable<number>, key: number): number[] {
  return Array.from(bytes, (byte) => byte ^ key);
}

export function keyOf(hiddenKey: number, mask: number): number {
  return hiddenKey === 0 ? 0 : hiddenKey ^ mask;
}
