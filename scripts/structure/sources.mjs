import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dirname, normalize } from 'node:path/posix';

const TOP_FOLDERS = ['app', 'host', 'virtual', 'bench', 'tests'];

const comments = /\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm;
/** `import type { A } from 'b';`, as the formatter writes it. */
const imports = /^(?:import|export) (type )?(?:([^;'"]*?) from )?'(\.[^']+)';/gm;
/** Code that comes later: other modules and workers. The end of a computed name isn't known. */
const lazyImports = /(?:\bimport\(|\bnew URL\()\s*['`](\.[^'`$]+)(['`$])/g;
const exported =
  /^export (?:abstract |async )*(?:class|const|function\*?|interface|let|type) (\w+)/gm;

/** All sources by path. */
export function readTexts(root) {
  const texts = new Map();
  for (const top of TOP_FOLDERS) {
    for (const name of readdirSync(join(root, top), { recursive: true })) {
      if (!/\.tsx?$/.test(name)) continue;
      const path = `${top}/${name.replaceAll('\\', '/')}`;
      texts.set(path, readFileSync(join(root, path), 'utf8'));
    }
  }
  return texts;
}

/**
 * What each source imports and exports. The formatter keeps them in one shape, so that regular
 * expressions can read them, in a tenth of the time that a parser takes.
 */
export function parseSources(texts) {
  const sources = new Map();
  for (const [path, text] of texts) {
    const code = text.replace(comments, '');
    sources.set(path, {
      path,
      code,
      imports: importsOf(path, code, texts),
      exports: [...new Set([...code.matchAll(exported)].map(([, name]) => name))],
    });
  }
  return sources;
}

/** `kind` tells when the other file is needed: at once, later, or only by the type checker. */
function importsOf(path, code, texts) {
  const found = [];
  for (const [, isType, what = '', target] of code.matchAll(imports)) {
    const to = fileOf(path, target, texts);
    if (to) found.push({ to, kind: isType ? 'type' : 'now', names: namesIn(what) });
  }
  for (const [, target, end] of code.matchAll(lazyImports)) {
    const start = normalize(`${dirname(path)}/${target}`);
    const files =
      end === '$'
        ? [...texts.keys()].filter((each) => each.startsWith(start))
        : [fileOf(path, target, texts)];
    for (const to of files) if (to) found.push({ to, kind: 'later', names: ['*'] });
  }
  return found;
}

/** Styles, pictures and data have no imports of their own. */
function fileOf(from, target, texts) {
  const path = normalize(`${dirname(from)}/${target}`);
  return [path, `${path}.ts`, `${path}.tsx`].find((each) => texts.has(each));
}

function namesIn(what) {
  const list = /\{([^}]*)\}/.exec(what)?.[1];
  if (list === undefined) return ['*'];
  const names = list.split(',').map((each) => /^\s*(?:type )?(\w+)/.exec(each)?.[1]);
  return names.filter((name) => name !== undefined);
}

/** Tests, what only they use, and the gallery. */
export function isAid(path) {
  return (
    /(\.test|\.gallery|Fixture)\.tsx?$/.test(path) ||
    /^(virtual|tests|bench|app\/common\/gallery)\//.test(path)
  );
}
