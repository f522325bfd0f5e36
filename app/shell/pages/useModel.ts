import { useContext, useEffect, useState } from 'react';
import { Lifetime } from '../Lifetime';
import { PageContext } from './usePage';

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
  const [held, setHeld] = useState(make);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a model is made once for its component
  useEffect(() => {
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
