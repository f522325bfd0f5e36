import { checkAwaitedPages } from './awaitedPages.mjs';
import { checkBorders, checkPageLists } from './borders.mjs';
import { checkBrowsers } from './browsers.mjs';
import { checkCircles } from './circles.mjs';
import { checkFolders, checkOrder, readFolders } from './order.mjs';
import { checkRooms } from './rooms.mjs';
import { isAid, parseSources } from './sources.mjs';
import { checkTexts } from './texts.mjs';
import { checkUnused } from './unused.mjs';

const checks = [
  checkFolders,
  checkOrder,
  checkRooms,
  checkBorders,
  checkPageLists,
  checkCircles,
  checkAwaitedPages,
  checkUnused,
  checkTexts,
  checkBrowsers,
];

/** Where the app isn't built as the guide says, and what to do. `texts` are all sources by path. */
export function findingsIn(texts, { guide, waiting }) {
  const sources = [...parseSources(texts).values()];
  const product = sources.filter(({ path }) => !isAid(path));
  const app = product.filter(({ path }) => path.startsWith('app/'));
  const host = product.filter(({ path }) => path.startsWith('host/'));
  const parts = { sources, app, host, waiting, folders: readFolders(guide), pages: pagesIn(app) };
  return checks.flatMap((check) => check(parts));
}

/** What routes fetch when it is first opened. */
function pagesIn(app) {
  const tables = app.filter(({ code }) => /\broute\(/.test(code));
  const fetched = tables.flatMap(({ imports }) => imports.filter(({ kind }) => kind === 'later'));
  return new Set(fetched.map(({ to }) => to));
}
