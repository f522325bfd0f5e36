import type { Unsubscribe } from '../../../../base/events';
import type { Light } from '../../../../light/Light';
import { preference } from '../../../../shell/preferences';
import { askMusicLayout } from './askMusicLayout';

/** Until the page has come to rest. */
const AFTER_MS = 500;

/** Once for each model, the light has to be told whether it is a strip or a matrix. */
export function offerMusicLayout(light: Light): Unsubscribe | undefined {
  const wasAsked = preference(
    `tarnel:ctm_music_prompted_${light.model.identifier}`,
    'boolean',
    false,
  );
  if (!light.controller || wasAsked.get()) return undefined;
  const timer = setTimeout(() => {
    wasAsked.keep(true);
    void askMusicLayout(light);
  }, AFTER_MS);
  return () => clearTimeout(timer);
}
