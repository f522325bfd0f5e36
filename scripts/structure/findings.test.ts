/*
 * Tries all the structure checks together on a tiny app that exists only as strings. `guide`
 * stands for the table of folders and `app` for the sources, and together they give no findings.
 * Each case changes a few files through `findings`, which runs `findingsIn` and joins place and
 * advice into one string. The cases then look for the beginning of the finding that their change
 * has to cause. Whoever adds a rule may have to adapt `app`, or the first test fails.
 */
import { expect, test } from 'vitest';
import { findingsIn } from './findings.mjs';

/**
 * The folders that the sample may use, in their order. common/ has its row before light/, and the
 * first case expects just that: `common stands above light`. A folder without a row, such as misc/
 * or device/link/, is what two other cases are about.
 */
const guide = `
| folder     | holds |
| ---------- | ----- |
| \`l10n/\`  | texts |
| \`shell/\` | pages |
| \`common/\` | shared components |
| \`device/\` | words of all its folders |
| \`device/session/\` | connected lights |
| \`light/\` | the kit |
| \`home/\` | the home page |
| \`modules/\` | families |
| \`start/\` | puts it together |
`;

/**
 * Each path has its source as text, and the files lean on each other. HomePage.tsx counts as a
 * page because home/module.ts calls `route(` and fetches it by `import()`. The family's module is
 * fetched by `import()` too, so the way from main.tsx ends before it. tarnelModule.ts is the one
 * file that imports Button, and connect.ts the one that imports `modes`. Nothing imports
 * home/module.ts or connect.ts, which is why the default of `waiting` below names them.
 */
const app = {
  'app/main.tsx': "import { modules } from './start/modules';\nmodules();",
  'app/l10n/messages.ts': "export const messages = { back: 'Back' };",
  'app/shell/pages/page.ts': 'export const page = (path: string) => ({ path });',
  'app/shell/route.ts': 'export const route = () => undefined;',
  'app/common/Button.tsx': 'export const Button = () => null;',
  'app/device/enumerations.ts': 'export const modes = [];',
  'app/device/session/connect.ts':
    "import { modes } from '../enumerations';\nexport const connect = () => modes;",
  'app/light/Light.ts': 'export interface Light { name: string }\nexport const light: Light = {};',
  'app/home/pages.ts':
    "import type { Light } from '../light/Light';\nimport { page } from '../shell/pages/page';\nexport const add = page<Light>('/add');",
  'app/home/HomePage.tsx':
    "import { messages } from '../l10n/messages';\nexport const HomePage = messages;",
  'app/home/module.ts':
    "import { route } from '../shell/route';\nimport { add } from './pages';\nexport const home = route(add, () => import('./HomePage'));",
  'app/start/modules.ts': "export const modules = () => import('../modules/tarnel/tarnelModule');",
  'app/modules/tarnel/tarnelModule.ts':
    "import { Button } from '../../common/Button';\nimport { light } from '../../light/Light';\nexport const tarnel = () => [Button, light];",
};

/**
 * A `waiting` that is passed replaces the default as a whole, so it has to name the entries under
 * `tests` again.
 */
function findings(
  changes: Record<string, string>,
  waiting = { tests: ['app/home/module.ts', 'app/device/session/'] },
) {
  // A changed path replaces the text of that file but keeps its place in the order; a new path
  // comes at the end. In the circle case Light.ts thus stays before Lamp.ts, and the circle is
  // told from Light.ts on.
  const texts = new Map(Object.entries({ ...app, ...changes }));
  return findingsIn(texts, { guide, waiting }).map(({ at, todo }) => `${at}: ${todo}`);
}

test('an app that is built as told has no findings', () => {
  // The ground for all cases below: what they find comes from their changes, not from the sample.
  expect(findings({})).toEqual([]);
});

// Each row has a name, the changed files and a piece of the finding. For the texts on the first
// page, main.tsx imports modules.ts, that imports Button, and Button now imports messages.ts. All
// three imports load at once, so the whole way is told. The cases with a family and with a page of
// another folder differ in one point: HomePage.tsx is fetched by a route and `is a page`, while
// picture.ts isn't and `belongs to its pages alone`. The circle in virtual/ shows that circles are
// sought outside app/ too.
test.each([
  [
    'an import upward, if only of a type',
    {
      'app/common/Button.tsx':
        "import type { Light } from '../light/Light';\nexport const Button = (_: Light) => null;",
    },
    'app/common/Button.tsx → app/light/Light.ts: common stands above light',
  ],
  [
    'a circle',
    {
      'app/light/Light.ts':
        "import type { Lamp } from './Lamp';\nexport type Light = Lamp;\nexport const light: Light = {};",
      'app/light/Lamp.ts': "import type { Light } from './Light';\nexport type Lamp = Light;",
    },
    'app/light/Light.ts → app/light/Lamp.ts → app/light/Light.ts: is a circle',
  ],
  [
    'a circle beside the app',
    {
      'virtual/Home.ts': "import { Lamp } from './Lamp';\nexport const home = new Lamp();",
      'virtual/Lamp.ts':
        "import type { home } from './Home';\nexport class Lamp { home?: typeof home }",
    },
    'virtual/Home.ts → virtual/Lamp.ts → virtual/Home.ts: is a circle',
  ],
  [
    'a page of another folder',
    {
      'app/start/modules.ts':
        "export const modules = () => import('../modules/tarnel/tarnelModule');",
      'app/modules/tarnel/tarnelModule.ts':
        "import { HomePage } from '../../home/HomePage';\nexport const tarnel = () => HomePage;",
    },
    'app/modules/tarnel/tarnelModule.ts → app/home/HomePage.tsx: is a page',
  ],
  [
    'something of another family',
    {
      'app/modules/scene/picture.ts': 'export const picture = 1;',
      'app/start/modules.ts':
        "export const modules = () => import('../modules/tarnel/tarnelModule');",
      'app/modules/tarnel/tarnelModule.ts':
        "import { picture } from '../scene/picture';\nexport const tarnel = () => picture;",
    },
    'app/modules/tarnel/tarnelModule.ts → app/modules/scene/picture.ts: belongs to its pages alone',
  ],
  [
    'a fixture in the app',
    {
      'app/light/lightFixture.ts': 'export const light = {};',
      'app/start/modules.ts':
        "export const modules = () => import('../modules/tarnel/tarnelModule');",
      'app/modules/tarnel/tarnelModule.ts':
        "import { light } from '../../light/lightFixture';\nexport const tarnel = () => light;",
    },
    'app/modules/tarnel/tarnelModule.ts → app/light/lightFixture.ts: is for tests',
  ],
  [
    'a component in a list of pages',
    {
      'app/home/pages.ts': "import { Button } from '../common/Button';\nexport const add = Button;",
    },
    'app/home/pages.ts → app/common/Button.tsx: would load with the first page',
  ],
  [
    'all texts on the first page',
    {
      'app/start/modules.ts':
        "import { Button } from '../common/Button';\nexport const modules = () => [Button, import('../modules/tarnel/tarnelModule')];",
      'app/common/Button.tsx':
        "import { messages } from '../l10n/messages';\nexport const Button = () => messages.back;",
    },
    'app/main.tsx → app/start/modules.ts → app/common/Button.tsx → app/l10n/messages.ts: loads the texts',
  ],
  [
    "all texts on a strip's page",
    {
      'app/modules/tarnel/tarnelModule.ts':
        "import { light } from '../../light/Light';\nexport const tarnel = () => [import('./TarnelHomePage'), light];",
      'app/modules/tarnel/TarnelHomePage.tsx':
        "import { messages } from '../../l10n/messages';\nexport const TarnelHomePage = () => messages.back;",
    },
    'app/modules/tarnel/TarnelHomePage.tsx → app/l10n/messages.ts: loads the texts',
  ],
  [
    'a family on the first page',
    {
      'app/start/modules.ts':
        "import { tarnel } from '../modules/tarnel/tarnelModule';\nexport const modules = () => tarnel;",
    },
    'app/main.tsx → app/start/modules.ts → app/modules/tarnel/tarnelModule.ts: loads code of a family',
  ],
  [
    'an export that only tests use',
    {
      'app/light/Light.ts':
        'export interface Light { name: string }\nexport const light: Light = {};\nexport const dark = 0;',
      'app/light/Light.test.ts': "import { dark } from './Light';\ndark;",
    },
    'app/light/Light.ts#dark: is used by no page',
  ],
  [
    'an enumeration that only its own type uses',
    {
      'app/device/enumerations.ts':
        "export const modes = [];\nexport const Tide = enumeration('Tide', { ebb: 0 });\nexport type Tide = MemberOf<typeof Tide>;",
    },
    'app/device/enumerations.ts#Tide: is used by no page',
  ],
  [
    'what older phones lack',
    {
      'app/common/Button.tsx': "export const Button = () => URL.canParse('https://a.b');",
    },
    'app/common/Button.tsx: URL.canParse: is missing in phones',
  ],
  [
    'a text that no page shows',
    {
      'app/l10n/en/common.ts': "export const common = {\n  back: 'Back',\n  forth: 'Forth',\n};",
    },
    'app/l10n/en/common.ts: forth: is shown by no page',
  ],
  [
    'a folder that nobody has told of',
    {
      'app/misc/things.ts': 'export const things = 1;',
      'app/main.tsx': "import { things } from './misc/things';\nthings;",
    },
    'app/misc: tell in the table',
  ],
  [
    'a folder that nobody has told of, beside others with an order',
    { 'app/device/link/queue.ts': 'export const queue = 1;' },
    'app/device/link: tell in the table',
  ],
  [
    'a text where nothing is shown',
    {
      'app/device/session/connect.ts':
        "import { messages } from '../../l10n/messages';\nexport const connect = messages;",
    },
    'app/device/session/connect.ts → app/l10n/messages.ts: has no texts',
  ],
  [
    'a light in what only draws',
    {
      'app/panel/engines/frame.ts':
        "import { connect } from '../../device/session/connect';\nimport { modes } from '../../device/enumerations';\nexport const frame = [connect, modes];",
    },
    'app/panel/engines/frame.ts → app/device/session/connect.ts: app/panel/engines/ takes only from',
  ],
])('finds %s', (_, changes, finding) => {
  // One fitting finding is enough, since a change may cause others. Where tarnelModule.ts is
  // replaced, for instance, Button may be left with nobody who imports it. The rows change
  // different paths, so the cast gives them one type.
  expect(findings(changes as Record<string, string>)).toContainEqual(
    expect.stringContaining(finding),
  );
});

// Button is listed as waiting for a page, though tarnelModule.ts already imports it, so the entry
// itself becomes the finding.
test('what a page uses by now leaves the list of what waits', () => {
  const waiting = {
    tests: ['app/home/module.ts', 'app/device/session/'],
    pages: ['app/common/Button.tsx'],
  };
  // The list has to hold this one finding and no more: the entries under `tests` still wait
  // rightly.
  expect(findings({}, waiting)).toEqual([
    expect.stringMatching(/^app\/common\/Button.tsx: waits for nothing/),
  ]);
});
