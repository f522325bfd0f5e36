import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin, type Rolldown } from 'vite';
import { forOldPhones } from './scripts/structure/browsers.mjs';

/** Shows the shared components at /gallery while the app is developed; they aren't built into it. */
const gallery: Plugin = {
  name: 'gallery',
  configureServer({ middlewares }) {
    middlewares.use((request, _response, next) => {
      if (/^\/gallery\/?(\?|$)/.test(request.url ?? '')) {
        request.url = '/app/common/gallery/index.html';
      }
      next();
    });
  },
};

/** Browsers show nothing before the styles that stand above it: the launch screen needs none of the app's. */
const launchFirst: Plugin = {
  name: 'launchFirst',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const styles = html.match(/ *<link rel="stylesheet".*>\n/g) ?? [];
      const rest = styles.reduce((left, style) => left.replace(style, ''), html);
      return rest.replace(/ *<\/body>/, (end) => styles.join('') + end);
    },
  },
};

/** Other pages would have to load all of the intro for a trifle that both show. */
const introAlone: Plugin = {
  name: 'introAlone',
  apply: 'build',
  generateBundle(_, bundle) {
    const chunks = Object.values(bundle).filter((part) => part.type === 'chunk');
    const intro = chunks.find(({ name }) => name === 'intro');
    const others = chunks.filter(({ imports }) => intro && imports.includes(intro.fileName));
    if (!intro || others.length === 0) return;
    const names = others.map(({ name }) => name).join(', ');
    this.error(
      `${names}: needs something of the intro. Have the intro use what the first page has. It is one of these:\n${intro.moduleIds.join('\n')}`,
    );
  },
};

/** What a worker begins with has a file of its own, so that later ones import it from there. */
function besideEntry(
  id: string,
  bundle: Pick<Rolldown.PluginContext, 'getModuleInfo'>,
): string | undefined {
  const importers = bundle.getModuleInfo(id)?.importers ?? [];
  return importers.some((importer) => bundle.getModuleInfo(importer)?.isEntry)
    ? 'atWork'
    : undefined;
}

/** Safari runs the first file of a worker once more when a later one imports from it. */
const workersRunOnce: Plugin = {
  name: 'workersRunOnce',
  generateBundle(_, bundle) {
    const chunks = Object.values(bundle).filter((part) => part.type === 'chunk');
    for (const { name, fileName } of chunks.filter(({ isEntry }) => isEntry)) {
      const importer = chunks.find(({ imports }) => imports.includes(fileName));
      if (importer) this.error(`${importer.name} imports ${name}, which would run twice`);
    }
  },
};

export default defineConfig({
  plugins: [react(), gallery, introAlone, launchFirst, forOldPhones],
  build: {
    // The styles need these as well, some of which only iPhones have; what the code may call, `npm run check` knows.
    target: ['safari16.4', 'ios16.4', 'chrome111', 'firefox125'],
    // Small files inside the code would be fetched with it, whether they are shown or not.
    assetsInlineLimit: 0,
    modulePreload: {
      // With it, older phones would have to load one script only to learn of the next.
      polyfill: false,
      // Safari remembers a script that was asked for ahead and got lost: no reload would bring that one back.
      resolveDependencies: (_, files) => files.filter((file) => file.endsWith('.css')),
    },
    // A phone asks for each file by itself, so there are few: the first page comes as one, and another
    // has what several pages share. Only newcomers need the intro at once.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // Texts of other languages need their plural rules before any other page is there.
            { name: 'firstPage', test: /[\\/]((main|HomePage)\.tsx|plural\.ts)$/ },
            // So that they don't wait for what pages have in common.
            { name: 'otherRoutes', test: /[\\/]otherRoutes\.ts$/ },
            { name: 'intro', test: /[\\/]IntroPage\.tsx$/ },
            // Most lights are strips, and the app often starts with the last one: neither its page nor what
            // draws lights on the first page waits for what editors and settings have in common.
            { name: 'lightPage', test: /[\\/](TarnelHomePage|ProductScreen|lightColors)\.tsx?$/ },
            // The first lights are read and get their pictures while people wait for them, and that of last time
            // opens: these few lines would bring all that pages share.
            { name: 'atStart', test: /[\\/](LastLooks|fileNameOf|openDeviceHome)\.ts$/ },
            { name: 'reportLog', test: /[\\/](logReport|recordTexts)\.ts$/ },
            { name: 'shared', test: /[\\/]app[\\/](?!.*node_modules)/, minShareCount: 2 },
          ],
        },
      },
    },
  },
  // So that what few jobs need, such as unpacking videos, is fetched when one needs it.
  worker: {
    format: 'es',
    plugins: () => [workersRunOnce, forOldPhones],
    rolldownOptions: {
      output: { codeSplitting: { groups: [{ name: besideEntry, debugName: 'atWork' }] } },
    },
  },
  // Neither the built app nor its data are sources.
  optimizeDeps: { entries: ['index.html', 'app/common/gallery/index.html'] },
  server: {
    watch: { ignored: ['**/.cache/**', '**/data/**'] },
  },
});
