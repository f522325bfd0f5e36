/*
 * Chooses how a layout is opened: one of kind `dxf` goes to `DrawnLayout`, any other to
 * `PanelLayout`. That one first lets `openDraft` settle what to begin with, and then spreads the
 * result into `PanelEditor`. Both get the title that is chosen here by whether the layout has an
 * id.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { PageFrame } from '../../../common/page/PageFrame';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
import { workUndisturbed } from '../../../light/connect/undisturbed';
import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { comeBackTo } from '../../comeBackTo';
import type { layoutEditor } from '../../pages';
import { DrawnLayout } from './DrawnLayout';
import { openDraft } from './openDraft';
import { PanelEditor } from './PanelEditor';

/** Lays out panels; shows what was drawn elsewhere. */
export const LayoutEditorPage = observer(
  ({ light, layout, isAmongOthers, isResumed }: PropertiesOf<typeof layoutEditor>) => {
    useEffect(workUndisturbed, []);
    useModel((lifetime) =>
      comeBackTo(lifetime, {
        light,
        // Spreading `false` or `undefined` adds nothing, so `isAmongOthers` is a key only when it
        // is true.
        opened: () => ({ layout, ...(isAmongOthers && { isAmongOthers }) }),
      }),
    );
    const isNew = layout.id === undefined;
    const title = isNew ? messages.newLayout : messages.editLayout;
    // Stays below the hooks, which React needs in the same order each time. It also narrows the
    // type for `PanelLayout`.
    if (layout.kind === 'dxf') return <DrawnLayout title={title} layout={layout} isNew={isNew} />;
    return <PanelLayout title={title} layout={layout} isResumed={isResumed} />;
  },
);

interface PanelLayoutProps {
  title: string;
  layout: LedPanelLayoutDiagram;
  isResumed: boolean | undefined;
}

const PanelLayout = observer(({ title, layout, isResumed }: PanelLayoutProps) => {
  // Kept in state, so that drawing anew doesn't open the draft again.
  const [opened] = useState(() => new Fetched(() => openDraft(layout, isResumed)));
  if (opened.value) return <PanelEditor title={title} layout={layout} {...opened.value} />;
  // A value has been dealt with above, so the child has nothing to draw.
  return (
    <PageFrame title={title}>
      <FetchedView of={opened} waiting={null}>
        {() => null}
      </FetchedView>
    </PageFrame>
  );
});
