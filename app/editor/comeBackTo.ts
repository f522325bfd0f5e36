import { reaction } from 'mobx';
import type { Light } from '../light/Light';
import { type OpenWork, writeOpenWork } from '../panel/library/openWork';
import type { Lifetime } from '../shell/Lifetime';
import { keepWork } from '../shell/pages/placeBefore';

interface Work {
  /** For which it is made. */
  light: Light | undefined;
  opened: () => Omit<OpenWork, 'code'>;
  /** Saving may give the work another one, by which its draft is found. */
  id?: () => number | undefined;
}

/** Whoever makes something is there again when the browser loads the app anew. */
export function comeBackTo(
  lifetime: Lifetime,
  { light, opened, id = () => undefined }: Work,
): void {
  const code = light?.controller?.device.code;
  if (code === undefined) return;
  let forget = () => {};
  const keep = () => {
    forget = keepWork(writeOpenWork({ code, ...opened() }));
  };
  lifetime.add(reaction(id, keep, { fireImmediately: true }));
  lifetime.add(() => forget());
}
