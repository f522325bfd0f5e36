import { dirname } from 'node:path/posix';
import { KNOWN } from './rooms.mjs';

/** A row of the table of folders in CONTRIBUTING.md. */
const row = /^\| `([\w/]+)\/` +\| (.*?) *\|$/gm;

/** The app's folders in their order: each may import from those above it. */
export function readFolders(guide) {
  return [...guide.matchAll(row)].map(([, name, holds]) => ({ path: `app/${name}/`, name, holds }));
}

/** The folder that a file belongs to: the innermost one of the table. */
function folderOf(path, folders) {
  const around = folders.filter((folder) => path.startsWith(folder.path));
  return around.sort((a, b) => b.path.length - a.path.length)[0];
}

/**
 * The folder that needs a row and has none. Where the table tells of one folder in another, it tells
 * of all in there: they have an order too.
 */
function folderWithoutRow(path, folders) {
  const rows = folders.map((each) => each.path);
  const ordered = new Set([...rows, ...Object.keys(KNOWN)].map((each) => dirname(each)));
  let folder = dirname(path);
  while (folder !== '.' && !ordered.has(dirname(folder))) folder = dirname(folder);
  return folder === '.' || rows.includes(`${folder}/`) ? undefined : folder;
}

export function checkFolders({ app, folders }) {
  const names = new Set(app.flatMap(({ path }) => folderWithoutRow(path, folders) ?? []));
  const gone = folders.filter((folder) => !app.some(({ path }) => path.startsWith(folder.path)));
  return [
    ...[...names].map((at) => ({
      at,
      todo: 'tell in the table of folders in CONTRIBUTING.md what belongs there, at its place in the order',
    })),
    ...gone.map(({ path }) => ({
      at: path,
      todo: 'is gone: take it off the table in CONTRIBUTING.md',
    })),
  ];
}

export function checkOrder({ app, folders }) {
  return app.flatMap(({ path, imports }) => {
    const user = folderOf(path, folders);
    return imports.flatMap(({ to }) => {
      const used = folderOf(to, folders);
      if (!user || !used || folders.indexOf(used) <= folders.indexOf(user)) return [];
      const todo = `${user.name} stands above ${used.name} and knows nothing of it: move what both need up, or let ${used.name} hand it over`;
      return [{ at: `${path} → ${to}`, todo }];
    });
  });
}
