const area = /^app\/l10n\/en\/(?!first|lightPage|rest)/;
const texts = /^ {2}(\w+):\s*(?:'(.*)'|"(.*)")?/gm;
/** Moving pictures have them by their names. */
const ofMaterials = /^material[A-Z]/;

/** Each text costs a translation into every language: what no page shows is deleted, there too. */
export function checkTexts({ app }) {
  const code = app
    .filter(({ path }) => !/^app\/l10n\/(en|translations)\//.test(path))
    .map((source) => source.code)
    .join('\n');
  const words = new Set(code.match(/\w+/g));
  // Effects are known by their English names, and may have a text of their own.
  const quoted = new Set(Array.from(code.matchAll(/(['"])(.*?)\1/g), ([, , text]) => text));
  const names = [...quoted].join('\n').toLowerCase();
  const keysOfNames = names.replaceAll(' ', '');
  return app
    .filter(({ path }) => area.test(path))
    .flatMap(({ path, code }) =>
      Array.from(code.matchAll(texts))
        .filter(([, key, single, double]) => {
          const text = single ?? double;
          const isInNames =
            path.endsWith('/effectWords.ts') &&
            (names.includes(text?.toLowerCase()) || keysOfNames.includes(key.toLowerCase()));
          const isShown = words.has(key) || quoted.has(text) || isInNames;
          return !isShown && !ofMaterials.test(key);
        })
        .map(([, key]) => ({
          at: `${path}: ${key}`,
          todo: 'is shown by no page: delete it here and from all translations',
        })),
    );
}
