import { useContext, useEffect, useState } from 'react';
import { Lifetime } from '../Lifetime';
import { PageContext } from './usePage';

/** Of components that are being drawn. */
const unseen = new Set<Lifetime>();

/**
 * React may give up drawing a component and begin anew, with another model. Whatever isn't seen together with
 * a new component was given up: it would go on for ever, with a microphone of its own.
 */
function endGivenUp(): void {
  const made = [...unseen];
  queueMicrotask(() => {
    for (const lifetime of made) if (unseen.delete(lifetime)) lifetime.end();
  });
}

/**
 * Makes a component's model once. What the model adds to its lifetime is released when the
 * component goes or its page closes, whichever comes first.
 */
export function useModel<Model>(create: (lifetime: Lifetime) => Model): Model {
  const page = useContext(PageContext);
  const make = () => {
    const lifetime = new Lifetime();
    return { lifetime, model: create(lifetime) };
  };
  const [held, setHeld] = useState(() => {
    const first = make();
    unseen.add(first.lifetime);
    return first;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a model is made once for its component
  useEffect(() => {
    if (unseen.delete(held.lifetime)) endGivenUp();
    // Only while developing: code was exchanged under a component that stays.
    if (held.lifetime.ended) setHeld(make());
    const forget = page?.lifetime.add(() => held.lifetime.end());
    return () => {
      forget?.();
      held.lifetime.end();
    };
  }, [held]);
  return held.model;
}
