import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PageFrame } from '../../../common/page/PageFrame';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { layoutEditor } from '../../pages';
import { DrawnLayout } from './DrawnLayout';
import { openDraft } from './openDraft';
import { PanelEditor } from './PanelEditor';

/** Lays out panels; shows what was drawn elsewhere. */
export const LayoutEditorPage = observer(
  ({ layout, isNew = false }: PropertiesOf<typeof layoutEditor>) => {
    const title = isNew ? messages.newLayout : messages.editLayout;
    if (layout.kind === 'dxf') return <DrawnLayout title={title} layout={layout} isNew={isNew} />;
    return <PanelLayout title={title} layout={layout} />;
  },
);

interface PanelLayoutProps {
  title: string;
  layout: LedPanelLayoutDiagram;
}

const PanelLayout = observer(({ title, layout }: PanelLayoutProps) => {
  const [opened] = useState(() => new Fetched(() => openDraft(layout)));
  if (opened.value) return <PanelEditor title={title} layout={layout} {...opened.value} />;
  return (
    <PageFrame title={title}>
      <FetchedView of={opened} waiting={null}>
        {() => null}
      </FetchedView>
    </PageFrame>
  );
});
