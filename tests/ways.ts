/*
 * Leads a browser through the app as a person would go, page by page. Each way names a place and
 * the steps to it; goTo takes the steps in turn and then waits until a page with that path is
 * visible. A text or pattern is handed to press, while a function gets the whole opened app, so it
 * can also change the simulated home behind the page. Within a walk the state carries over: a way
 * that starts with 'Back' relies on where the one before it stopped, so leaving out or moving a
 * way can break those after it.
 */
import type { Page } from 'playwright-core';
import { inLanguage } from './inLanguage';
import type { OpenedApp } from './openApp';
import { EMAIL, PASSWORD } from './signIn';
import { touchable } from './touchable';

/** The name of a button to press, or whatever else has to be done. */
type Step = string | RegExp | ((app: OpenedApp) => Promise<unknown>);

/** A page by its path, with what is looked at there if that is not all, and how to get there. */
export type Way = readonly [place: string, ...steps: Step[]];

/** By the pages that they lead past. */
export type Walks = Readonly<Record<string, readonly Way[]>>;

/**
 * Ways that begin with this name buttons of the page that a reload leads to, so they don't depend
 * on how many pages the way before has opened.
 */
const HOME: Step = ({ reload }) => reload();

/**
 * Resolving against the current address keeps its origin and replaces the rest, so
 * '/device/debugger' works on whatever port the app is served.
 */
const typeAddress =
  (address: string): Step =>
  ({ page }) =>
    page.goto(new URL(address, page.url()).href);

/** Cards of a long list are filled when somebody comes near. */
const scrollToLastLight: Step = ({ page }) =>
  page.getByRole('listitem').last().scrollIntoViewIfNeeded();

/**
 * There is no first() here as there is in press: Playwright refuses to fill when several touchable
 * fields bear the label, so an ambiguous label fails instead of filling the wrong one.
 */
const fill =
  (label: string, text: string): Step =>
  ({ page }) =>
    page.getByLabel(inLanguage(label), { exact: true }).and(touchable(page)).fill(text);

/**
 * Pressing a key focuses the radio button and sends Space to it, which selects it without the
 * check a click makes that nothing else lies over the element. Two touchable radio buttons that
 * match the name make the step fail.
 */
const choose =
  (name: string): Step =>
  ({ page }) =>
    page
      .getByRole('radio', { name: inLanguage(name) })
      .and(touchable(page))
      .press('Space');

/** The page closes once the light has it; a "Back" before that would be meant for it. */
const save: Step = async ({ page }) => {
  // Read before the button is pressed, because afterwards the last element with a path may already
  // be that of another page. Several pages can be in the document at once, and the last one is
  // taken as the one to be saved.
  const path = await page.locator('[data-path]').last().getAttribute('data-path');
  await press(page, 'Save');
  // Waits until the element is gone from the document, not just hidden. On
  // '/tarnel/settings/music', for example, the step ends when no element with that path is left,
  // and only then does the 'Back' that follows it get pressed.
  await page.locator(`[data-path="${path}"]`).waitFor({ state: 'detached' });
};

/**
 * Needs the page that waits for the button to be open already, which the way to
 * '/home/device/auth/forgot' sees to.
 */
const pressItsButton: Step = async ({ page, home: { radio } }) => {
  // If no controller has this name, nothing gets pressed, and the step fails when the wait for the
  // text below runs out of time.
  const shed = radio.controllers.find(({ name }) => name === 'Garden shed');
  // People hold the button until something happens: on a busy machine, the light may not wait for it yet.
  const holding = setInterval(() => shed?.pressButton(), 50);
  // The wait isn't awaited on this line, so that finally can stop the timer whether the text
  // appears or not. A timer left running would go on pressing every 50 ms during later steps and
  // keep the process alive.
  const asked = page.getByText(inLanguage('Enter new password')).waitFor();
  await asked.finally(() => clearInterval(holding));
};

/**
 * Has to come before the sign-in form is sent, which is filled with the same two constants. It is
 * async although it awaits nothing, because goTo calls catch on whatever a step returns.
 */
const knowAccount: Step = async ({ home: { cloud } }) => {
  cloud.addAccount(EMAIL, PASSWORD);
};

/**
 * Stands before 'Settings' in its way, as the ways after it open the row of the firmware version
 * and then press 'Update'.
 */
const haveFirmware: Step = async ({ home: { cloud, radio } }) => {
  for (const light of radio.controllers) {
    if (light.name === 'Bedroom') cloud.firmware.release(light, { version: 130, notes: 'News' });
  }
};

/**
 * Changes each light in the local network that has a scene, not just the one opened next. It is
 * placed between HOME and /^Balcony/, so the scenes are there before the light is opened.
 */
const haveManyScenes: Step = async ({ home: { lan } }) => {
  for (const { memory } of lan.controllers) {
    // The first scene serves as the pattern for the copies; a light without scenes has nothing to
    // copy and stays as it is.
    const [scene] = memory.scenes;
    if (!scene) continue;
    // Replaces the whole list by twelve copies with ids 0 to 11. Each createdAt equals the id, so
    // no two are the same age and sorting by either gives the same order. The copies are shallow:
    // whatever objects the first scene holds are shared by all twelve.
    memory.scenes = Array.from({ length: 12 }, (_, id) => ({ ...scene, id, createdAt: id }));
  }
};

/** 32 by 16 lights on the first output, which the node shows effects on from now on. */
export const layOutPanel: Step = async ({ page }) => {
  // A function and not a promise made once, since the button is pressed anew at each stage.
  const next = () => press(page, 'Next');
  await press(page, 'Add LED panel');
  await next();
  // Takes the last field of this label, as Playwright would refuse to fill if several matched.
  await page.getByLabel(inLanguage('Width'), { exact: true }).last().fill('32');
  await page.getByLabel(inLanguage('Height'), { exact: true }).last().fill('16');
  await next();
  await page.getByRole('radio').first().press('Space');
  await press(page, 'Done');
  await press(page, 'Clip');
  await press(page, 'Save');
  await page.getByRole('textbox').fill('Wall');
  await press(page, 'OK');
  // The typed name has to be touchable before the step ends: goTo itself looks only for the path,
  // and the next way begins by pressing /^Wall/.
  await page.getByText('Wall').and(touchable(page)).waitFor();
};

/** A picture on the home page that leads to a web page. */
const haveNews: Step = async ({ home: { cloud } }) => {
  // Replaces all news of the cloud. It runs before the sign-in, while the picture is needed only
  // by the last way of that walk, the one to '/webView'.
  cloud.news = { homeBanner: { images: [{ imageUrl: 'picture', target: cloud.address }] } };
};

/**
 * How people get to every page. Each way begins where the one before has ended. All but the first
 * are walked by somebody who has seen the intro and uses the app without an account.
 */
export const waysAround: Walks = {
  'of newcomers': [
    ['/intro'],
    ['/auth/signIn', 'Next', 'Next', 'Get started'],
    ['/auth/signIn/noAccount', 'What an account adds'],
    ['/auth/signUp', 'Back', 'Create an account'],
    ['/auth/signIn/forgetPassword', 'Back', 'Forgot password?'],
  ],
  'around the home': [
    ['/home'],
    ['/home, selecting', 'Edit'],
    ['/addGroup', HOME, 'Add', 'Group devices'],
    ['/addGroup, kinds', fill('Enter a group name', 'Strips'), 'Next'],
    ['/addGroup, lights', /^WEMBREL/, 'Next'],
    ['/home, groups', /^Living room shelf/, /^Kitchen counter/, 'Done'],
    ['/home, members of a group', 'Edit', /^Strips/, 'Edit'],
    ['/home/device/add', HOME, 'Add', 'Add Device'],
    ['/deviceCategories', 'Manually'],
    ['/deviceCategories/search', 'Search by model name'],
    ['/configureDevice', HOME, 'Add', 'Set up QUILLET'],
    ['/configureDevice, its button', 'Next'],
    ['/configureDevice, who is near', 'Next'],
    ['/home/device/auth', HOME, 'Add', 'Add Device', /^Garden shed/],
    ['/home/device/auth/forgot', 'Forgot password?'],
    ['/home/device/auth/setup', pressItsButton],
  ],
  'of an account': [
    [
      '/home/settings/userInfo',
      knowAccount,
      haveNews,
      'Tap to sign in',
      fill('Email', EMAIL),
      fill('Password', PASSWORD),
      'Sign in',
      'ada',
    ],
    ['/home/settings/userInfo/nickname', /^Nickname/],
    ['/home, me', HOME, 'Me'],
    ['/home/settings/thirdPartService', 'Third-party voice control'],
    ['/home/settings/thirdPartService/detail', 'Amazon Alexa'],
    ['/home/settings', HOME, 'Me', 'Settings'],
    ['/home/settings/privacy', 'Privacy'],
    ['/home/about', 'Back', 'About'],
    ['/home/settings/account', 'Back', 'Account'],
    ['/auth/user/modifyPassword', 'Change Password'],
    ['/auth/user/modifyPassword/token', 'Forgot password?'],
    ['/webView', HOME, '127.0.0.1'],
  ],
  'of manuals': [
    ['/settings/manual/list', 'Me', 'Product manuals'],
    ['/device/manual', /^Wi-Fi strip controller/],
    ['/device/manual/detail', 'Show details'],
    ['/device/manual/document', 'Explain place 1'],
    ['/settings/manual/search', HOME, 'Me', 'Product manuals', 'Search manuals by title'],
  ],
};

/**
 * Checked with satisfies instead of being annotated, so the type keeps the exact names of the
 * walks, where waysAround allows any string. The first way of each walk has no HOME and expects
 * the home page to be open. Patterns such as /^Balcony/ match the start of a button's name, so
 * what follows the light's name there may change.
 */
export const waysToLights = {
  'of strips': [
    ['/tarnel', /^Living room shelf/],
    ['/tarnel, colors', 'Solid'],
    ['/tarnel, own colors', 'DIY'],
    ['/tarnel, favorites', 'Mark as a favorite effect', choose('Favorites')],
    ['/tarnel, favorites in order', 'Edit'],
    ['/tarnel, own gradient', 'Done', choose('Gradient')],
    ['/tarnel, music', 'Music'],
    ['music/playlist', 'Music player', 'My playlist'],
    ['music/playlist/tracks', 'Add'],
    ['/device/scene_ui', HOME, /^Bedroom/],
    ['/device/scene_ui, own colors', 'DIY'],
    ['/device/scene_ui, favorites', 'Favorites'],
    ['/device/scene_ui/settings', haveFirmware, 'Settings'],
    ['/device/scene_ui/settings, its place', 'Change Scene'],
    ['/device/scene_ui/settings, new firmware', 'Close', /^Firmware version/],
    ['/home/device/ota', 'Update'],
  ],
  'of music that people make up': [
    ['/tarnel/settings/music', /^Living room shelf/, 'Settings', /^Music layout/],
    ['/tarnel/settings/music, matrix', choose('Matrix')],
    ['/tarnel/music/config/matrix', save, 'Back', 'Music', 'Edit the music mode'],
    ['/tarnel/music/config/matrix, colors', choose('Column color')],
    [
      '/tarnel/music/config/strip',
      'Back',
      'Settings',
      /^Music layout/,
      choose('Strip'),
      save,
      'Back',
      'Edit the music mode',
    ],
  ],
  'of what is set about a light': [
    ['/tarnel/settings', /^Living room shelf/, 'Settings'],
    ['/tarnel/settings/lightType', /^Modify Light Type/],
    ['/device/universal/color_detection', 'Back', /^Color channel order/],
    ['/device/universal/on_off_setting', 'Back', /^On\/Off Mode/],
    ['/device/universal/settings/more', 'Back', /^More settings/],
    ['/device/universal/settings/more/experiment', /^Experiments/],
    ['/device/universal/network/config', 'Back', 'Back', /^Wi-Fi configuration/],
    ['/device/universal/network/config, another', 'Reconfigure'],
    ['/device/universal/timers', 'Back', /^Timers/],
    ['/device/universal/timer/config', 'Add a timer'],
    ['/tarnel/settings/color/dual', HOME, /^Shop window/, 'Settings', /^Color channel order/],
    ['/tarnel, new', HOME, /^Parcel/],
    ['/tarnel, new, light type', 'Start'],
    ['/tarnel, new, color order', 'Next'],
    ['/tarnel, new, network', 'Skip'],
    ['/test', 'Later', HOME, scrollToLastLight, /^Test board/],
    ['/device/debugger', typeAddress('/device/debugger'), 'OK'],
  ],
  'of nodes': [
    ['/quillet', /^Balcony/],
    ['/quillet, playlists', 'Playlist'],
    ['/quillet/playlist', 'Summer night: options', 'Edit'],
    ['/quillet/scenes', HOME, haveManyScenes, /^Balcony/, 'Scenes', 'All scenes'],
    ['/quillet/settings', 'Back', 'Settings'],
    ['/quillet/settings/artNet', /^Art-Net/],
    ['/quillet/settings/artNet, its first universe', /^Start universe/],
    [
      '/quillet, driven by a desk',
      HOME,
      /^Balcony/,
      'Switch operating mode',
      choose('Art-Net'),
      'OK',
    ],
  ],
  'of matrices': [
    ['/vosker', /^Study wall/],
    ['/vosker, music', 'Music'],
    ['/vosker, drawings and materials', 'Creative'],
    ['/vosker, favorites', 'Favorites'],
    ['/vosker/settings', 'Settings'],
    ['/vosker/edit_led_layout', /^LED Panel Layout/],
  ],
  'of effects for panels': [
    ['/scene_pre_creation', /^Balcony/, 'Scenes', 'Create Scene'],
    ['/scene_pre_creation, its only panel', /^Text/],
    ['/layout_diagram_editor', 'Cancel', 'Add a layout', 'Regular'],
    ['/scene_pre_creation, with a layout', layOutPanel],
    ['/layout_diagrams/choice', /^Wall/, 'Change Layout'],
    ['/layout_diagrams', 'Layouts'],
    ['/scene_pre_creation/effects', 'Back', 'Back', /^Animation/],
    ['/scene_template', 'Grid'],
    ['/scene_template, a layer', 'Grid'],
    ['/scene_template, its animation', 'Animation'],
    ['/scene_template, its settings', 'Done', 'Adjust'],
    ['/scene_template, its color', 'Color'],
    ['/scene_template, its speed', 'Done', 'Speed'],
    ['/scene_template, to be recorded', 'Done', 'Close', 'REC'],
    ['/scene_template, music', 'Cancel', 'Back', /^Music/, 'Spectrum Histogram', choose('Audio')],
    ['/scene_template, a drawing', 'Back', /^Graffiti/, 'Graffiti Animation'],
    ['/scene_template, frames', 'Back', /^Graffiti/, 'Pixel Art Animation'],
    ['/graffiti_board', 'Add a frame'],
    ['/scene_template, a text', 'Back', 'Back', /^Text/],
    ['/scene_template, colors of a text', choose('Color')],
    ['/scene_template, motion of a text', choose('Motion')],
    ['/scene_template, pictures', 'Back', /^Image/],
    ['/scene_template, a GIF', 'Back', /^GIF/],
    ['/materials', 'Back', /^Materials/],
    ['/materials/one', 'Rocket'],
  ],
  'of cars': [
    ['/car_lights', /^Roadster/],
    ['/car_lights, all of it', choose('Whole')],
    ['/car_lights/settings', 'Settings'],
    ['/car_lights/settings/subdevices_management', /^Controllers/],
    ['/car_lights/settings/color_correction', 'Back', /^Color channel order/],
    ['/car_lights/settings/chassic_lights_trigger', 'Back', /^Lights at signals/],
    ['/car_lights/settings/chassic_lights_trigger, one of them', /^Left turn/],
    ['/home/device/auth/manage', 'Cancel', 'Back', /^Device password/],
    ['/home/device/reset', 'Reset car'],
    ['/car_lights, new', HOME, /^BRANTEL/],
    ['/car_lights/new', 'New car'],
    ['/car_lights/setup', fill('Please enter the car name', 'Van'), 'Confirm'],
  ],
  'of a mesh': [
    ['/device/ble_mesh_rc', /^Mesh RC/],
    ['/device/ble_mesh_rc/provisioning_guide', /^Provisioning Guide/],
    ['/device/ble_mesh_rc, what a zone can switch', 'Back', / 1\s?[:：]/],
  ],
  'of the first generations': [
    ['/pirrel', /^Reading lamp/],
    ['/pirrel, white', 'Solid', choose('White')],
    ['/pirrel, own colors', 'DIY'],
    ['/pirrel, music', 'Music'],
    ['/sennik', HOME, /^Hallway/],
    ['/sennik, effects', 'Dynamic'],
    ['/sennik, wall light', HOME, /^Stairs/],
    ['/sennik/settings', 'Settings'],
    ['/melkar', HOME, /^Porch/],
    ['/melkar/settings', 'Settings'],
    ['/melkar/control', 'Back', /^Channel 1/],
    ['/melkar/control/settings', 'Settings'],
    ['/melkar, triggers', HOME, /^Camper van/, 'Triggers'],
    ['/melkar, groups', 'Groups'],
    ['/melkar, scenes', 'Scenes'],
  ],
} satisfies Walks;

/**
 * Looks for buttons and menu items alike. The filter for what can be touched comes before first(),
 * so a button of the same name that can't be touched is passed over instead of being picked and
 * then failing. Among several that can be touched, the first in the document is clicked.
 * Playwright heeds exact only for a name given as text, not for a pattern.
 */
function press(page: Page, text: string | RegExp): Promise<void> {
  const name = inLanguage(text);
  return page
    .getByRole('button', { name, exact: true })
    .or(page.getByRole('menuitem', { name, exact: true }))
    .and(touchable(page))
    .first()
    .click();
}

/**
 * Steps run strictly one after the other, since each may need the page that the last one opened. A
 * way without steps, such as '/intro', only waits for its page.
 */
export async function goTo([place, ...steps]: Way, app: OpenedApp): Promise<void> {
  for (const step of steps) {
    // Every step function must return a promise, even if its work is done at once, because catch
    // is called on the result.
    const work = typeof step === 'function' ? step(app) : press(app.page, step);
    // Names the place and the step, as Playwright's own error knows only the element it waited
    // for. A failed 'Back' reads "has changed at Back"; a function shows up as its source text.
    // The first error stays available as the cause.
    await work.catch((cause) => {
      throw new Error(`The way to ${place} has changed at ${step}`, { cause });
    });
  }
  // The one before can be touched until this one has come.
  const [path] = place.split(',');
  // Only the path is checked: for '/tarnel, music' this waits for '/tarnel', which may have been
  // visible all along. What comes after the comma is for the reader and for the error message.
  // Hidden pages with the same path are left out by :visible, and first() allows for several
  // visible ones.
  await app.page.locator(`[data-path="${path}"]:visible`).first().waitFor();
}
