import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PageFrame } from '../../../common/page/PageFrame';
import { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import { messages } from '../../../l10n/messages';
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

const PanelLayout = ({
  title,
  layout,
}: {
  title: string;
  layout: Parameters<typeof openDraft>[0];
}) => {
  const [opened] = useState(() => new Fetched(() => openDraft(layout)));
  return (
    <FetchedView of={opened} waiting={<PageFrame title={title} />}>
      {(draft) => <PanelEditor title={title} layout={layout} {...draft} />}
    </FetchedView>
  );
};
