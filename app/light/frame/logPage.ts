/*
 * Three reactions watch the page and write a line when the tab changes, when the tab or what is
 * playing changes, and when somebody switches the light. They belong to the given lifetime and
 * stop with it. The texts are a fixed format that other tools read, so names, order and the word
 * null have to stay as they are.
 */
import { compareStructural, reaction } from 'mobx';
import { logDebug } from '../../base/log';
import type { EffectList } from '../../device/families/FamilyDescription';
import { categoryText } from '../../device/records/recordTexts';
import { isForgetful } from '../../device/session/forgetfulLights';
import type { Lifetime } from '../../shell/Lifetime';
import type { PowerSwitch } from './PowerSwitch';
import type { TabContent, TabsModel } from './TabsModel';

const TAG = 'LightPage';

export interface LoggedPage {
  readonly model: TabsModel;
  readonly power: PowerSwitch;
}

/**
 * Writes to the log what somebody does on the page of a light. People who help them have tools that know these texts.
 */
export function logPage({ model, power }: LoggedPage, lifetime: Lifetime): void {
  // Doesn't fire at the start, so the tab that the page opens on isn't logged as a change.
  lifetime.add(
    reaction(
      () => model.selected,
      (index) => {
        logDebug(TAG, `page changed: ${index}`);
        const tab = model.tabs[index];
        if (!tab || !isForgetful(model.light)) return;
        const category = categoryText(model.effectOn(tab)?.mode ?? 'regular');
        logDebug(TAG, `D -> category = ${category} => ${index}`);
      },
    ),
  );
  // Logs the first state at once. What is playing is copied into a new object on every run, so
  // only the structural comparison keeps equal states from being logged again.
  lifetime.add(
    reaction(
      () => ({ index: model.selected, ...model.playing }),
      ({ index }) => {
        const tab = model.tabs[index];
        if (tab) logDebug(TAG, { toString: () => pageText(model, tab, index) });
      },
      { fireImmediately: true, equals: compareStructural },
    ),
  );
  lifetime.add(
    reaction(
      () => power.wanted,
      (wanted) => {
        // The wish going back to undefined is no action of the user and isn't logged.
        if (wanted === undefined) return;
        const music = model.tabs.find((tab) => model.listsOn(tab)[0]?.page === 'music');
        const isShown = music !== undefined && music === model.tabs[model.selected];
        logDebug(TAG, `_musicPageKey: ${music?.key ?? null}, state: ${isShown ? 'shown' : null}`);
      },
    ),
  );
}

const isGradient = ({ effects }: EffectList) => effects[0]?.mode === 'diyGradient';

/**
 * Sorts the tab's lists into color, white and gradient. A gradient list is taken out first, so
 * that it isn't also reported as the color list when its side is color.
 */
function pageText(model: TabsModel, tab: TabContent, pageIndex: number): string {
  const lists = model.listsOn(tab);
  const gradient = lists.find(isGradient);
  const color = lists.find((list) => list.side === 'color' && list !== gradient);
  const white = lists.find(({ side }) => side === 'white');
  const numberOf = (list: EffectList | undefined) => (list && model.effectOn(tab, list))?.number;
  const { modeType } = model.playing;
  const playsColor = !modeType.endsWith('W') && modeType !== 'diyGradient';
  const isColorMode = color !== undefined && model.listOn(tab) === color;
  // Numbers fall back to 1 when a list or its effect is missing, and whiteMode takes the
  // gradient's number if there is no white list. force2Color is true when the color list is open
  // and the tab is being played, but in a white mode such as solidColorW or in diyGradient.
  const page = text('PageConfig', {
    pageIndex,
    colorMode: numberOf(color) ?? 1,
    whiteMode: numberOf(white ?? gradient) ?? 1,
    isColorMode,
    force2Color: isColorMode && model.isPlayedOn(tab) && !playsColor,
  });
  const featureOf = (list: EffectList | undefined) => list && `[${list.controls.join(', ')}]`;
  const description = text('PageDescription', {
    name: tab.key,
    colorFeature: featureOf(color),
    whiteFeature: featureOf(white),
    gradientFeature: gradient && `[${gradient.effects.map(({ name }) => name).join(', ')}]`,
  });
  return `currentModePage: ${page}, description: ${description}`;
}

/**
 * Missing values are written as null: a name T with the fields a = 1 and b = undefined gives "T{a:
 * 1, b: null}".
 */
const text = (name: string, fields: Readonly<Record<string, unknown>>): string =>
  `${name}{${Object.entries(fields)
    .map(([field, value]) => `${field}: ${value ?? null}`)
    .join(', ')}}`;
