/*
 * Checks how taps are handled while the code for them is still loading. A hoisted flag holds back
 * the mocked import, so the test can tap several times, see that something is shown, and then let
 * the code arrive. A last tap shows that changing the tab also cancels.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { layers } from '../../common/overlay/layers';
import { type ItemActions, withItemActions } from './loadItemActions';

/** The code comes when the test lets it. */
const code = vi.hoisted(() => ({ isHere: false }));
vi.mock('./itemActions', async (original) => {
  await vi.waitUntil(() => code.isHere, 10_000);
  return original();
});

test('while the code for a tap is on its way, something shows, and only the last tap counts', async () => {
  const { model, pages, lifetime } = await homeWith(tarnelStrip());
  onTestFinished(() => lifetime.end());
  await expect.poll(() => model.lights[0]?.isOnline).toBe(true);
  const [item] = model.lights;
  if (!item) throw new Error('The light is not shown');
  const open = ({ openItem }: ItemActions) => openItem(model, item);
  const opened = vi.fn(open);

  // Each call replaces the tap before it, so of the three only the third still counts once the
  // code is here.
  const taps = [1, 2, 3].map(() => withItemActions(model, opened));
  await expect.poll(() => layers.length).toBe(1);
  code.isHere = true;
  await Promise.all(taps);
  expect(opened).toHaveBeenCalledOnce();
  expect(pages.currentPath).toBe('/tarnel');

  const late = withItemActions(model, opened);
  // Runs before the late tap gets its code, so the tab no longer matches the one remembered at the
  // tap.
  model.showTab('groups');
  await late;
  expect(opened).toHaveBeenCalledOnce();
});
