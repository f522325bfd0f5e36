/*
 * Runs the actions of the home page against virtual lights, with the dialogs, the toasts and the
 * member picker replaced by mocks. Each test builds a home, lets a mock play the user's answer,
 * and then checks the stored group, the open page or the light itself. The mocks are shared by the
 * whole file and keep their calls, so the tests look at the last call only.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showToast } from '../../common/notice/toasts';
import { askMembers } from '../groups/askMembers';
import type { HomeItem } from './HomeItem';
import { editMembers, openItem, renameItem } from './itemActions';

vi.mock('../../common/dialog/showConfirmDialog', () => ({ showConfirmDialog: vi.fn() }));
vi.mock('../../common/notice/toasts');
vi.mock('../groups/askMembers', () => ({ askMembers: vi.fn() }));
// Stands for a user who enters "Sofa" at once: the result of renameItem is then whatever its own
// callback returns.
vi.mock('../../light/settings/askName', () => ({
  askName: (_: string, __: string, give: (name: string) => Promise<boolean>) => give('Sofa'),
}));

test('a light that was looked for in vain opens at the first tap when it gets power after all', async () => {
  const { lan, model, pages, parts, lifetime } = await homeWith();
  onTestFinished(() => lifetime.end());
  const light = tarnelStrip();
  // The light is only stored, not handed to homeWith, so the home knows it but can't hear it yet.
  await parts.deviceRepository.save({ code: light.code, name: light.name, model: light.model });
  await expect.poll(() => model.lights[0]?.isMissing).toBe(true);
  const [item] = model.lights;
  if (!item) throw new Error('The light is not shown');

  // Not awaited yet: the light gets its power while openItem is already looking for it.
  const opening = openItem(model, item);
  await lan.plugIn(light);
  await opening;
  expect(pages.currentPath).toBe('/tarnel');
});

test('a light leaves its group of the mesh only when its user is sure', async () => {
  const lights = ['Hedge', 'Gate', 'Porch'].map((name) => tarnelStrip({ name }));
  const { model, parts, lifetime } = await homeWith(...lights);
  onTestFinished(() => lifetime.end());
  // A leaving light that is missing would bring up the question for absent lights instead, with
  // another text.
  await expect.poll(() => model.lights.every(({ isOnline }) => isOnline)).toBe(true);
  const deviceCodes = lights.map(({ code }) => code);
  await parts.groupRepository.save({ uuid: 'garden', name: 'Garden', model: 177, deviceCodes });
  // Keeps the first two of three codes, so "Porch" is the one that leaves.
  vi.mocked(askMembers).mockImplementation(async (edited) => {
    edited.choose(new Set(deviceCodes.slice(0, 2)));
    return true;
  });
  // The user says no. The dialog returns a promise that also has a close method, hence the
  // assignment.
  const question = vi
    .mocked(showConfirmDialog)
    .mockReturnValue(Object.assign(Promise.resolve(false), { close: () => undefined }));
  // editMembers reads only the id of the item, so a bare object will do. Declining counts as done,
  // not as failed: true comes back although nothing is saved.
  expect(await editMembers(model, { id: 'garden' } as HomeItem)).toBe(true);
  expect(question.mock.lastCall?.[0].content).toBe('Remove "Porch" from the device group?');
  expect(parts.groupRepository.find('garden')?.deviceCodes).toEqual(deviceCodes);
});

test('who adds a light to a group hears that it belongs there, which no card shows', async () => {
  const lights = ['Shelf', 'Desk', 'Door'].map((name) => tarnelStrip({ name }));
  const { model, parts, lifetime } = await homeWith(...lights);
  onTestFinished(() => lifetime.end());
  const codes = lights.map(({ code }) => code);
  const group = { uuid: 'study', name: 'Study', model: lights[0]?.model ?? 0 };
  // Stored with two of the three lights. Choosing all of them below makes "Door" join and nobody
  // leave, so no question comes before saving.
  await parts.groupRepository.save({ ...group, deviceCodes: codes.slice(0, 2) });
  vi.mocked(askMembers).mockImplementation(async (edited) => {
    edited.choose(new Set(codes));
    return true;
  });
  expect(await editMembers(model, { id: 'study' } as HomeItem)).toBe(true);
  expect(parts.groupRepository.find('study')?.deviceCodes).toEqual(codes);
  // This toast comes only when no light has to stay and none is absent.
  expect(vi.mocked(showToast).mock.lastCall?.[0]).toBe('Saved');
});

test('who gives a name to a light that another phone has just removed reads so', async () => {
  const light = tarnelStrip({ name: 'Shelf' });
  const { model, parts, lifetime } = await homeWith(light);
  onTestFinished(() => lifetime.end());
  const [item] = model.lights;
  if (!item) throw new Error('The light is not shown');
  // Makes the rename callback stop at its first check, before it looks for a controller or
  // connects.
  vi.spyOn(parts.account, 'wasRemovedElsewhere').mockReturnValue(true);
  const told = vi
    .mocked(showConfirmDialog)
    .mockReturnValue(Object.assign(Promise.resolve(true), { close: () => undefined }));
  expect(await renameItem(model, item)).toBe(true);
  expect(told.mock.lastCall?.[0].title).toBe('Shelf was removed');
  // "Sofa" was given, but never reached the light.
  expect(light.name).toBe('Shelf');
});
