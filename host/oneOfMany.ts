interface Phone {
  /** From where it uses the app; nothing for the host's own machine. */
  address?: string | undefined;
}

/**
 * A single phone can pass for many, and would keep all others out. Gives the last one of those, unless as many
 * come from `address`, where somebody waits.
 */
export function oneOfMany<Known extends Phone>(
  phones: readonly Known[],
  address: string | undefined,
): Known | undefined {
  const count = (from: string | undefined) =>
    phones.filter((phone) => phone.address === from).length;
  return phones.findLast((phone) => count(phone.address) > count(address) + 1);
}
