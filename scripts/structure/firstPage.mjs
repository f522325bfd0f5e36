const FIRST = ['app/main.tsx', 'app/home/page/HomePage.tsx', 'app/start/intro/IntroPage.tsx'];

/** What comes when it is first needed. */
const LATER = {
  'app/start/otherRoutes.ts': 'the routes of all pages: they come right behind the first one',
  'app/l10n/messages.ts': 'the texts of all pages: take those of l10n/firstMessages.ts',
  'app/device/operations/operations.ts': 'what lights can be told: it comes with the first link',
  'app/device/families/ownOperations.ts': 'what lights can be told: it comes with the first link',
  'app/device/families/effectLists.ts': 'what lights can play: only their pages need it',
  'app/common/dialog/': 'dialogs: open them by `withCode`',
  'app/common/sheet/': 'sheets: open them by `withCode`',
};

/** Its lists of pages are all that the first page knows of a family, beside the description. */
const familyCode = (path) =>
  path.startsWith('app/modules/') && !path.endsWith('/pages.ts')
    ? 'code of a family: name its module in start/otherRoutes.ts'
    : undefined;

const otherPage = (path, pages) => pages.has(path) && 'another page: open it by its object';

/** People wait for the first page, so it brings along only what it shows. */
export function checkFirstPage({ app, pages }) {
  const sources = new Map(app.map((source) => [source.path, source]));
  const findings = [];
  const seen = new Set(FIRST);
  const ways = FIRST.map((path) => [path]);
  for (const way of ways) {
    for (const { to, kind } of sources.get(way.at(-1))?.imports ?? []) {
      if (kind !== 'now' || seen.has(to)) continue;
      seen.add(to);
      const next = [...way, to];
      const later = Object.keys(LATER).find((start) => to.startsWith(start));
      const what = later ? LATER[later] : (familyCode(to) ?? otherPage(to, pages));
      if (what) findings.push({ at: next.join(' → '), todo: `loads ${what}` });
      else ways.push(next);
    }
  }
  return findings;
}
