/*
 * Puts the action of a timer into words for the list, the timer page and its choice sheet. Stored
 * numbers are looked up in the action list of the light's family, so the same number can read
 * differently for another model.
 */
import type { TimerAction } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { portBits } from '../../device/protocol';
import type { NewTimer } from '../../device/records/TimingConfig';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import type { timers } from '../pages';

type Owner = Pick<PropertiesOf<typeof timers>, 'light' | 'sceneName'>;

/** Tells what a timer has the light do, port by port if need be. */
export function actionText(
  { action, portActions }: Pick<NewTimer, 'action' | 'portActions'>,
  { light, sceneName }: Owner,
): string {
  const actions = familyOf(light.model).timerActions;
  // Port actions take precedence: the action for the whole light is told only if there are none.
  if (portActions.length === 0) return textOf(actions, action, sceneName);
  const ofPorts = portActions.map(({ portId, action: ofPort }) => {
    // A port is stored as its bit, and its number is the place of that bit counted from 1: the
    // third entry of `portBits` reads as port 3.
    const port = messages.portNumber(portBits.indexOf(portId) + 1);
    return messages.labelWithValue(port, textOf(actions, ofPort, sceneName));
  });
  return shortListText(ofPorts);
}

function textOf(
  actions: readonly TimerAction[],
  number: number,
  sceneName: Owner['sceneName'],
): string {
  // A number beyond the family's list reads as switching off.
  const action = actions[number] ?? 'lightOff';
  if (action !== 'scene') return messages[action];
  // Scenes count from 0 here and from 1 for the user: number 2 without a name becomes scene 3.
  const name = sceneName?.(number);
  return name === undefined ? messages.sceneNumber(number + 1) : messages.sceneCalled(name);
}
