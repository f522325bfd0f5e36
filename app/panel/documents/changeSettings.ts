import { type Animation, kinds } from '../animations/animations';
import type { Kind } from '../animations/Kind';

/** An animation with other settings, and with those that go along with them. */
export function changeSettings<Changed extends Animation>(
  animation: Changed,
  changes: Partial<Changed['parameters']>,
): Changed {
  const { name, parameters } = animation as Animation;
  const along = name !== 'Empty' && (kinds[name] as Kind<object>).along?.(parameters, changes);
  return { ...animation, parameters: { ...parameters, ...changes, ...along } };
}
