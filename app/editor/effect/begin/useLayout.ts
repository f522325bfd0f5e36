/*
 * Brings a layout into a NewEffect, whether it is newly made, edited, swapped for another or asked
 * for at the last moment. The questions and pages answer with a layout or with nothing, and `take`
 * is the one place that hands the answer to the model. needLayout comes before anything that
 * draws, and its answer decides whether the caller goes on.
 */
import { EditIcon, SwapIcon } from '../../../common/icon/icons';
import { showErrorToast } from '../../../common/notice/toasts';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { StoredLayout } from '../../../panel/library/LayoutLibrary';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { askNewLayout } from '../../layouts/add/askNewLayout';
import { askOnlyPanel } from '../../layouts/add/askOnlyPanel';
import { layoutChoice, layoutEditor } from '../../pages';
import type { NewEffect } from './NewEffect';

/**
 * Callers pass on whatever an opened page gave them. Undefined means that it was left without a
 * result, and the layout in use stays.
 */
export async function take(model: NewEffect, layout: StoredLayout | undefined): Promise<void> {
  if (layout) await withBusy(() => model.use(layout), { text: messages.saving });
}

export const addLayout = async (model: NewEffect): Promise<void> =>
  take(model, await askNewLayout(model.light));

/** Changes the layout in use, or has another one used. */
export async function changeLayout(model: NewEffect): Promise<void> {
  const { layout, light } = model;
  if (!layout) return;
  const navigator = services.get(NavigatorService);
  await showActionSheet(
    [
      {
        icon: EditIcon,
        label: messages.editLayout,
        // An edited layout has to be taken again, as the model still holds the one from before the
        // editing.
        onSelect: async () => take(model, await navigator.open(layoutEditor, { light, layout })),
      },
      {
        icon: SwapIcon,
        label: messages.changeLayout,
        onSelect: async () =>
          take(model, await navigator.open(layoutChoice, { light, inUse: layout })),
      },
    ],
    { title: layout.name || messages.layoutDiagram },
  );
}

/** Nothing can be drawn without knowing where the LEDs are: who has no layout can make one right away. */
export async function needLayout(model: NewEffect): Promise<boolean> {
  if (model.layout) return true;
  // Such a light gets its layout from its own configuration, so choosing one here wouldn't help: a
  // message says what has to be set up.
  if (model.hasOwnPanel) {
    showErrorToast(messages.setupLedPanelSizeAndLayout);
    return false;
  }
  // The light may have a layout that hasn't been read yet. If reading it doesn't get done, nobody
  // is asked to make a new one in its place.
  if (!model.isKnown && !(await withBusy(() => model.load(), { text: messages.loading })).done) {
    return false;
  }
  // Looks again, because the load above may just have found one.
  if (!model.layout) await take(model, await askOnlyPanel());
  // `take` doesn't tell whether it got a layout, so the model is asked: it is still undefined if
  // the question was left unanswered.
  return model.layout !== undefined;
}
