/** The types know these, Safari 16.4 doesn't: the oldest browser that the app runs in. */
const TOO_NEW =
  /\b(?:URL\.(?:canParse|parse)|AbortSignal\.any|requestIdleCallback|checkVisibility|(?:show|toggle)Popover)(?=\()/g;

export function checkBrowsers({ app }) {
  return app.flatMap(({ path, code }) =>
    [...code.matchAll(TOO_NEW)].map(([name]) => ({
      at: `${path}: ${name}`,
      todo: 'is missing in phones that are a few years old: do it in an older way',
    })),
  );
}
