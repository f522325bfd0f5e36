/** The types or libraries know these, Safari 16.4 doesn't: the oldest browser that the app runs in. */
const TOO_NEW =
  /\b(?:URL\.(?:canParse|parse)|AbortSignal\.any|requestIdleCallback|checkVisibility|(?:show|toggle)Popover|Promise\.(?:try|withResolvers)|(?:Object|Map)\.groupBy|Array\.fromAsync|Iterator\.from|RegExp\.escape|Uint8Array\.from(?:Hex|Base64))(?=\()/g;

/** Libraries that look first whether it is there, or need it only for what the app doesn't ask of them. */
const CAREFUL = /[\\/]node_modules[\\/](?:@noble|file-type|react-aria)[\\/]/;

export function checkBrowsers({ app }) {
  return app.flatMap(({ path, code }) =>
    [...code.matchAll(TOO_NEW)].map(([name]) => ({
      at: `${path}: ${name}`,
      todo: 'is missing in phones that are a few years old: do it in an older way',
    })),
  );
}

/** For the bundler: the same for all that the page loads, libraries included. */
export const forOldPhones = {
  name: 'forOldPhones',
  apply: 'build',
  applyToEnvironment: ({ name }) => name === 'client',
  generateBundle(_, bundle) {
    const modules = Object.values(bundle).flatMap(({ modules = {} }) => Object.entries(modules));
    const app = modules.map(([path, { code }]) => ({ path, code: code ?? '' }));
    const found = checkBrowsers({ app: app.filter(({ path }) => !CAREFUL.test(path)) });
    if (found.length > 0) this.error(found.map(({ at, todo }) => `${at} ${todo}`).join('\n'));
  },
};
