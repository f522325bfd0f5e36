/** Files that need each other, if only by their types, can't be understood or changed apart. */
export function checkCircles({ sources }) {
  const importsOf = new Map(
    sources.map(({ path, imports }) => [path, imports.map(({ to }) => to)]),
  );
  const findings = [];
  const left = leaveOutEnds(importsOf);
  while (left.size > 0) {
    const [start] = left.keys();
    const circle = circleFrom(start, left);
    if (circle) {
      findings.push({
        at: circle.join(' → '),
        todo: 'is a circle: move what both need to a file of its own',
      });
    }
    for (const path of circle ?? [start]) left.delete(path);
  }
  return findings;
}

/** What imports nothing that is left, or what nobody left imports, is in no circle. */
function leaveOutEnds(importsOf) {
  const left = new Map(importsOf);
  for (let before = 0; before !== left.size; ) {
    before = left.size;
    const imported = new Set([...left.values()].flat());
    for (const [path, targets] of left) {
      if (!imported.has(path) || !targets.some((to) => left.has(to))) left.delete(path);
    }
  }
  return left;
}

/** The shortest way from a file back to itself. */
function circleFrom(start, importsOf) {
  const ways = [[start]];
  const seen = new Set();
  for (const way of ways) {
    for (const to of importsOf.get(way.at(-1)) ?? []) {
      if (to === start) return [...way, start];
      if (seen.has(to) || !importsOf.has(to)) continue;
      seen.add(to);
      ways.push([...way, to]);
    }
  }
  return undefined;
}
