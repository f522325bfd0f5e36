import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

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

export default defineConfig({
  plugins: [react(), gallery, launchFirst],
  build: {
    // The styles need these as well; what the code may call, `npm run check` knows.
    target: ['safari16.4', 'chrome111', 'firefox125'],
    // Small files inside the code would be fetched with it, whether they are shown or not.
    assetsInlineLimit: 0,
    // With it, older phones would have to load one script only to learn of the next.
    modulePreload: { polyfill: false },
    // A phone asks for each file by itself, so there are few: the first page comes as one, and another
    // has what several pages share. Only newcomers need the intro at once.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // Texts of other languages need their plural rules before any other page is there. The last
            // two are tiny: the intro has them, too, and pages of lights would load all of it for them.
            {
              name: 'firstPage',
              test: /[\\/]((main|HomePage)\.tsx|(plural|useDismiss)\.ts|chevron-right\.mjs)$/,
            },
            // So that they don't wait for what pages have in common.
            { name: 'otherRoutes', test: /[\\/]otherRoutes\.ts$/ },
            // The lights on the first page are connected before any other page is there.
            { name: 'link', test: /[\\/](linkCode|transports)\.ts$/ },
            { name: 'intro', test: /[\\/]IntroPage\.tsx$/ },
            // Most lights are strips, and the app often starts with the last one: neither its page nor what
            // draws lights on the first page waits for what editors and settings have in common.
            { name: 'lightPage', test: /[\\/](TarnelHomePage|ProductScreen|lightColors)\.tsx?$/ },
            { name: 'shared', test: /[\\/]app[\\/](?!.*node_modules)/, minShareCount: 2 },
          ],
        },
      },
    },
  },
  // So that what few jobs need, such as unpacking videos, is fetched when one needs it.
  worker: { format: 'es' },
  // Neither the built app nor its data are sources.
  optimizeDeps: { entries: ['index.html', 'app/common/gallery/index.html'] },
  server: {
    watch: { ignored: ['**/.cache/**', '**/data/**'] },
  },
});
