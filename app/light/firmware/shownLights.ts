import { observable, runInAction } from 'mobx';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { whileShown } from '../../shell/pages/whileShown';
import type { Light } from '../Light';

/** Lights whose page people look at: the firmware that such a light lacks is offered there, too. Observable. */
export const shownLights = observable.set<Light>([], { deep: false });

export const noteShown = (light: Light, page: Pick<OpenPage, 'onTop'>) =>
  whileShown(page, () => {
    runInAction(() => shownLights.add(light));
    return () => runInAction(() => shownLights.delete(light));
  });
