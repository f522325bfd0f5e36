const ENTRY = 'app/main.tsx';
const LIST = 'scripts/structure/waiting.mjs';

/** What no page uses is deleted, or waits for its page on a list that tells which one that is. */
export function checkUnused({ app, host, waiting }) {
  const used = new Set();
  for (const { imports } of [...app, ...host]) {
    for (const { to, names } of imports)
      for (const name of names) used.add(to).add(`${to}#${name}`);
  }
  const unused = app.flatMap(({ path, code, exports }) => {
    if (path === ENTRY || used.has(`${path}#*`)) return [];
    if (!used.has(path)) return [path];
    return exports
      .filter((name) => !used.has(`${path}#${name}`) && !isUsedIn(code, name))
      .map((name) => `${path}#${name}`);
  });
  const entries = Object.values(waiting).flat();
  return [
    ...unused
      .filter((each) => !entries.some((entry) => each.startsWith(entry)))
      .map((at) => ({
        at,
        todo: `is used by no page: delete it, or tell in ${LIST} what it waits for`,
      })),
    ...entries
      .filter((entry) => !unused.some((each) => each.startsWith(entry)))
      .map((at) => ({ at, todo: `waits for nothing any more: take it off ${LIST}` })),
  ];
}

/** An enumeration also stands in its own text and type, which use it for nothing. */
function isUsedIn(code, name) {
  const own = new RegExp(
    `enumeration\\('${name}'|^export type ${name} = .*typeof ${name}>;$`,
    'gm',
  );
  return code.replace(own, '').match(new RegExp(`\\b${name}\\b`, 'g')).length > 1;
}
