/** More sizes at once are on no page. */
const MOST_KEPT = 8;

/** Pictures of several sizes take turns, so that what one of them needs is made only once. */
export function keeping<Made>(make: (width: number, height: number) => Made) {
  const kept = new Map<string, Made>();
  return (width: number, height: number): Made => {
    const size = `${width} ${height}`;
    const made = kept.get(size) ?? make(width, height);
    if (kept.size >= MOST_KEPT) kept.clear();
    kept.set(size, made);
    return made;
  };
}
