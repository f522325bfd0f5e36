/*
 * Brings the app to the point where an effect for a panel can be made, and then hands over to
 * `work`, whose figures it returns. Setting up happens before `work` is called, so what `work`
 * measures itself doesn't include it.
 */
import { openPageOf } from '../tests/openPageOf';
import type { OpenedApp } from '../tests/startApp';
import { goTo, layOutPanel } from '../tests/ways';
import { withApp } from '../tests/withApp';
import { quilletNode } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Figure } from './Figure';

/** Opens the app where people begin an effect for a panel, which is laid out already. */
export function withPanel(
  work: (app: OpenedApp, node: VirtualController) => Promise<Figure[]>,
): Promise<Figure[]> {
  // Made out here because `work` gets the same node that is plugged into the network.
  const node = quilletNode({ name: 'Wall' });
  const lights = async ({ lan }: VirtualHome) => {
    await lan.plugIn(node);
    return [node];
  };
  const options = { lights, size: { width: 390, height: 844 } };
  return withApp(process.argv[2] ?? '', options, async (app) => {
    await openPageOf(app.page, node, 'Scenes');
    const layout = ['Add a layout', 'Regular', layOutPanel] as const;
    // The steps build on each other: each begins on the page that the one before has led to.
    await goTo(['/scene_pre_creation', 'Create Scene', ...layout], app);
    return work(app, node);
  });
}
