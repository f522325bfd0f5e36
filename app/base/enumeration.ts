/**
 * An enumeration whose members are their own names and carry the numbers that wire and file
 * formats use.
 *
 *     export const LfxDirection = enumeration('LfxDirection', { forward: 0, reverse: 1 });
 *     export type LfxDirection = MemberOf<typeof LfxDirection>;
 */
export interface Enumeration<Name extends string> {
  readonly name: string;
  /** In the order of their declaration. */
  readonly members: readonly Name[];
  codeOf(member: Name): number;
  /** The first member with this code. */
  fromCode(code: number): Name | undefined;
  fromCode(code: number, fallback: Name): Name;
  isMember(value: unknown): value is Name;
  /** Members all of whose bits are set, in the order of their declaration. */
  fromBits(bits: number): Name[];
  toBits(members: Iterable<Name>): number;
  /** For records in log lines: "LfxDirection.forward". */
  textOf(member: Name): string;
}

export type MemberOf<E> = E extends Enumeration<infer Name> ? Name : never;

export function enumeration<const Codes extends Record<string, number>>(
  name: string,
  codes: Codes,
): Enumeration<keyof Codes & string> {
  type Name = keyof Codes & string;
  const members = Object.keys(codes) as Name[];
  const byCode = new Map<number, Name>();
  for (const member of members) {
    const code = codes[member] as number;
    if (!byCode.has(code)) byCode.set(code, member);
  }

  function fromCode(code: number): Name | undefined;
  function fromCode(code: number, fallback: Name): Name;
  function fromCode(code: number, fallback?: Name): Name | undefined {
    return byCode.get(code) ?? fallback;
  }

  return {
    name,
    members,
    codeOf: (member) => codes[member] as number,
    fromCode,
    isMember: (value): value is Name => typeof value === 'string' && Object.hasOwn(codes, value),
    fromBits: (bits) =>
      members.filter((member) => {
        const code = codes[member] as number;
        return code !== 0 && (bits & code) === code;
      }),
    toBits: (chosen) => {
      let bits = 0;
      for (const member of chosen) bits |= codes[member] as number;
      return bits;
    },
    textOf: (member) => `${name}.${member}`,
  };
}
