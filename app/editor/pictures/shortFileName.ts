const END = 10;

/** Long names begin with what a camera writes into all of them: their ends tell them apart. */
export const shortFileName = (name: string): string =>
  name.length > 2 * END ? `${name.slice(0, END)}....${name.slice(-END)}` : name;
