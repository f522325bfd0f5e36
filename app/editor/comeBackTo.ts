import { reaction } from 'mobx';
import type { Light } from '../light/Light';
import { type OpenWork, writeOpenWork } from '../panel/library/openWork';
import type { Lifetime } from '../shell/Lifetime';
import { keepWork } from '../shell/pages/placeBefore';

interface Work {
  /** For which it is made. */
  light: Light | undefined;
  /** As it is stored now: what isn't, has its draft. */
  opened: () => Omit<OpenWork, 'code'>;
}

/** People who are making something are back at it when the browser has loaded the app anew. */
export function comeBackTo(lifetime: Lifetime, { light, opened }: Work): void {
  const code = light?.controller?.device.code;
  if (code === undefined) return;
  let forget = () => {};
  const keep = (work: Omit<OpenWork, 'code'>) => {
    forget = keepWork(writeOpenWork({ code, ...work }));
  };
  lifetime.add(reaction(opened, keep, { fireImmediately: true }));
  lifetime.add(() => forget());
}
