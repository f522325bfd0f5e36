/** Of a family, the first page knows nothing but its description and its lists of pages. */
const familyCode = (path) =>
  path.startsWith('app/modules/') && !path.endsWith('/pages.ts')
    ? 'code of a family: name its module in start/otherRoutes.ts'
    : undefined;

/** Pages that people wait for every day, and what comes when it is first needed there. */
const awaited = [
  {
    starts: ['app/main.tsx', 'app/home/page/HomePage.tsx', 'app/start/intro/IntroPage.tsx'],
    later: {
      'app/start/otherRoutes.ts': 'the routes of all pages: they come right behind the first one',
      'app/l10n/messages.ts': 'the texts of all pages: take those of l10n/firstMessages.ts',
      'app/device/families/effectsOf.ts': 'what lights can play: only their pages need it',
      'app/common/dialog/': 'dialogs: open them by `withCode`',
      'app/common/sheet/': 'sheets: open them by `withCode`',
    },
    otherwise: familyCode,
  },
  {
    starts: ['app/modules/tarnel/TarnelHomePage.tsx'],
    later: {
      'app/l10n/messages.ts': 'the texts of all pages: take those of l10n/lightMessages.ts',
      'app/common/menu/AnchoredMenu.tsx': 'menus: open them by a `MenuButton`',
      'app/common/overlay/ModalBox.tsx': 'dialogs: show them in a `ModalFrame`',
      'app/common/text/': 'fields to type in: open what has them by `withCode`',
      'app/panel/animations/': 'what panels play: only their pages need it',
    },
    // Family code is no finding here, since this start is itself in a family; undefined lets `??`
    // go on to `otherPage`.
    otherwise: () => undefined,
  },
];

/**
 * Gives false, not undefined, for what is no page; the caller only asks whether there is a text.
 */
const otherPage = (path, pages) => pages.has(path) && 'another page: open it by its object';

/** Pages that people wait for bring along only what they show. */
export function checkAwaitedPages({ app, pages }) {
  const sources = new Map(app.map((source) => [source.path, source]));
  const findings = [];
  for (const { starts, later, otherwise } of awaited) {
    // Starts count as seen, so one that imports another isn't told of it.
    const seen = new Set(starts);
    const ways = starts.map((path) => [path]);
    // `ways` grows while it is walked, nearest files first, so a finding shows a shortest way from
    // a start.
    for (const way of ways) {
      // A start that isn't among the sources simply has no imports.
      for (const { to, kind } of sources.get(way.at(-1))?.imports ?? []) {
        // Types and code fetched later don't hold up the page. Whatever was reached before is
        // skipped, which also ends circles.
        if (kind !== 'now' || seen.has(to)) continue;
        seen.add(to);
        const next = [...way, to];
        const start = Object.keys(later).find((each) => to.startsWith(each));
        // The list in `later` goes before the general rules.
        const what = start ? later[start] : (otherwise(to) ?? otherPage(to, pages));
        // A finding ends its way: what that file imports in turn isn't followed from there.
        if (what) findings.push({ at: next.join(' → '), todo: `loads ${what}` });
        else ways.push(next);
      }
    }
  }
  return findings;
}
