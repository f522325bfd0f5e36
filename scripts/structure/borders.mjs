import { isAid } from './sources.mjs';

/** Folders whose pages others may only open. What several of them need lies above all of them, as light/ does. */
const ONLY_PAGES = /^app\/(editor|home|modules\/[^/]+)\//;

/** The part of the app that a file belongs to; each family of lights is one of its own. */
function partOf(path) {
  return /^app\/(modules\/)?[^/]+\//.exec(path)?.[0] ?? path;
}

export function checkBorders({ app, pages }) {
  return app.flatMap(({ path, imports }) =>
    imports.flatMap(({ to, kind }) => {
      // The page of each family is named where the app is put together, and fetched when it is opened.
      if (path === 'app/start/lightHomes.ts' && kind === 'later') return [];
      const todo = adviceFor(partOf(path), to, pages);
      return todo ? [{ at: `${path} → ${to}`, todo }] : [];
    }),
  );
}

function adviceFor(from, to, pages) {
  const other = partOf(to);
  if (isAid(to)) return 'is for tests: the app has to do without it';
  if (from === other) return undefined;
  if (pages.has(to)) return `is a page: open it by its object in ${other}pages.ts`;
  const isForAll =
    to.endsWith('/pages.ts') || (from === 'app/start/' && /(Module|Routes)\.ts$/.test(to));
  if (isForAll || !ONLY_PAGES.test(to)) return undefined;
  return `belongs to its pages alone: open them by ${other}pages.ts, or move what both need up, as a rule to app/light/`;
}

/** Lists of pages bring no other code along: all that open pages have them, the first page too. */
export function checkPageLists({ app }) {
  const lists = app.filter(({ path }) => path.endsWith('/pages.ts'));
  return lists.flatMap(({ path, imports }) =>
    imports
      .filter(({ to, kind }) => kind !== 'type' && to !== 'app/shell/pages/page.ts')
      .map(({ to }) => ({
        at: `${path} → ${to}`,
        todo: 'would load with the first page: pages.ts takes nothing but types and `page`',
      })),
  );
}
