/*
 * Serves the maker's web site from memory: fixed pages are built once when the module loads, and
 * other paths are left to the manuals. htmlPage gives the pages their common frame, and webFile
 * adds the content type that a browser needs.
 */
import { manualFile } from './manuals';

/** A page of the maker's site, as a browser gets it. */
export const htmlPage = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
  body { max-width: 34rem; margin: auto; padding: 1.25rem }
  h1 { font-size: 1.5rem }
  h2 { font-size: 1.15rem }
  a.button { display: block; margin: 1rem 0; padding: .8rem; border: 1px solid; border-radius: 1rem; text-align: center }
</style>
<h1>${title}</h1>
${content}
</html>`;

const faq = htmlPage(
  'Questions and answers',
  `<h2>My light isn’t found</h2>
  <p>Switch it on, and hold the phone near it. Both belong in the same Wi-Fi.</p>
  <h2>Its colors are wrong</h2>
  <p>Open the settings of the light, and set the order of its color channels.</p>`,
);

/**
 * Found by the exact path. The manuals link to the default questions page and the list of
 * assistants to the voice page, so these keys have to change together with those links.
 */
const pages: Readonly<Record<string, string>> = {
  '/corvalo/faq/version/8/default': faq,
  '/corvalo/faq/version/8/zh': faq,
  '/corvalo/voice': htmlPage(
    'Lights that listen',
    `<ol><li>Give each light a name that is easy to say.</li>
    <li>Let the assistant search for devices.</li><li>Say what the light should do.</li></ol>`,
  ),
  '/corvalo/about/privacy': htmlPage(
    'Privacy policy',
    '<p>This home is a virtual one. What you tell it stays on this machine.</p>',
  ),
  '/corvalo/about/user-agreement': htmlPage(
    'User agreement',
    '<p>Do with these lights whatever you like.</p>',
  ),
};

/**
 * Only endings that differ from a web page are listed; webFile takes the rest for HTML.
 */
const types: Readonly<Record<string, string>> = { svg: 'image/svg+xml', md: 'text/markdown' };

export interface WebFile {
  type: string;
  content: string;
}

/** What the maker's site has under a path. */
export function webFile(path: string, site: string): WebFile | undefined {
  const content = pages[path] ?? manualFile(path, site);
  // Without a dot, lastIndexOf gives -1 and the ending is the whole path, which has no entry in
  // types, so /corvalo/voice becomes text/html.
  const ending = path.slice(path.lastIndexOf('.') + 1);
  return content === undefined ? undefined : { type: types[ending] ?? 'text/html', content };
}
