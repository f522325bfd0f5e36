/*
 * Derives from the drivers of a light how its channels may be wired and how to ask about them. The
 * type and the possible spare channel steer ColorOrderModel, while the kind of question picks the
 * texts and the row of answerLooks. Only the looks differ between kinds; the answers themselves
 * stay the same.
 */
import { familyOf } from '../../../device/families/familyOf';
import type { LightDriverTypeParam } from '../../../device/records/LightDriverTypeParam';
import type { TextKey } from '../../../l10n/messages';
import type { Light } from '../../Light';
import type { Answer, Wiring } from './ColorOrderModel';

/** What the order of a light's channels is about: the pixels of white lights have three, too. */
type Shows = 'colors' | 'places' | 'whites';

/**
 * Without colors, and with cw as 'ic', ww decides: if it is 'ic' too, the user tells whites apart,
 * otherwise just places.
 */
function shownBy({ state }: Light, type: Wiring['type']): Shows {
  const { color, cw, ww } = state.lightsDriverType;
  if (color !== 'none' || type === 'cw') return 'colors';
  if (cw !== 'ic') return 'colors';
  return ww === 'ic' ? 'whites' : 'places';
}

export interface LightWiring extends Wiring {
  shows: Shows;
}

export function wiringOf(light: Light): LightWiring {
  const drivers = light.state.lightsDriverType;
  const { channelTypeOf, isDriverChosen = false } = familyOf(light.model);
  const type = channelTypeOf(drivers, light.model);
  // Takes both whites as 'ic', and a family that doesn't set isDriverChosen; one that leaves it
  // out counts as false.
  const mayHaveSpare = !isDriverChosen && drivers.cw === 'ic' && drivers.ww === 'ic';
  return { type, mayHaveSpare, shows: shownBy(light, type) };
}

/** One channel alone has no order. */
export const hasColorOrder = ({ color, cw, ww }: LightDriverTypeParam): boolean =>
  color !== 'none' || cw === 'ic' || ww !== 'none';

export interface AnswerLook {
  label: TextKey;
  /** None for what has no color of its own. */
  color?: string;
}

const coldWhite = { label: 'coldWhite', color: '#d7f9ff' } as const;
const warmWhite = { label: 'warmWhite', color: '#ffe9b8' } as const;
const dark = { label: 'lightOffLabel', color: '#1f1f1f' } as const;
const first = { label: 'first' } as const;

const colors: Readonly<Record<Answer, AnswerLook>> = {
  red: { label: 'red', color: '#e03b3b' },
  green: { label: 'green', color: '#1d9c56' },
  blue: { label: 'blue', color: '#1f6fe0' },
  cw: coldWhite,
  ww: warmWhite,
  x: dark,
  none: { label: 'noneOfTheAbove' },
};

/**
 * White lights are asked with the keys of colors: who picks cold white answers "red", which puts
 * an "r" into the order.
 */
export const answerLooks: Readonly<Record<Shows, Readonly<Record<Answer, AnswerLook>>>> = {
  colors,
  places: { ...colors, red: first, green: { label: 'second' }, blue: { label: 'third' } },
  whites: { ...colors, red: coldWhite, green: warmWhite, blue: dark },
};
