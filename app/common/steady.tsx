import { type ComponentType, memo, useLayoutEffect, useRef } from 'react';

type Handler = (...args: unknown[]) => unknown;

/**
 * Wraps a control so that it draws again only when what it shows has changed. Pages pass new
 * `onChange` functions with every drawing; the control keeps one that calls the newest.
 */
export function steady<Props extends object>(Control: ComponentType<Props>): ComponentType<Props> {
  const Kept = memo(Control) as unknown as ComponentType<Props>;

  function Steady(props: Props) {
    const newest = useRef(props);
    useLayoutEffect(() => {
      newest.current = props;
    });
    const handlers = useRef<Record<string, Handler>>({});
    const kept = { ...props } as Record<string, unknown>;
    for (const [name, value] of Object.entries(props)) {
      if (!/^on[A-Z]/.test(name) || typeof value !== 'function') continue;
      handlers.current[name] ??= (...args) =>
        (newest.current as Record<string, Handler | undefined>)[name]?.(...args);
      kept[name] = handlers.current[name];
    }
    return <Kept {...(kept as Props)} />;
  }
  Steady.displayName = Control.displayName ?? Control.name;
  return Steady;
}
