/*
 * Fetches what the workshop needs to edit an effect, and shows an empty page with its name
 * meanwhile. The fetch is set up once for each mounted page, so later properties don't start it
 * again.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PageFrame } from '../../common/page/PageFrame';
import { Fetched } from '../../common/state/Fetched';
import { FetchedView } from '../../common/state/FetchedView';
import type { PropertiesOf } from '../../shell/pages/page';
import type { effectEditor } from '../pages';
import { EffectWorkshop } from './EffectWorkshop';
import { nameOfEffect } from './nameOfEffect';
import { openDraft } from './openDraft';
import { tools } from './tools';

/** Edits an effect on the panel that it is for. */
export const EffectEditorPage = observer((opened: PropertiesOf<typeof effectEditor>) => {
  const { document, isResumed } = opened;
  const [parts] = useState(
    () =>
      new Fetched(async () => {
        // Both are loaded side by side. A basic effect has no tool.
        const [draft, tool] = await Promise.all([
          openDraft(document, isResumed),
          document.category === 'basic' ? undefined : tools[document.category](),
        ]);
        // A tool may begin with another document, which then replaces the opened one in the
        // workshop.
        return { ...draft, tool, document: tool?.begin?.(document, opened) ?? document };
      }),
  );
  return (
    <FetchedView of={parts} waiting={<PageFrame title={nameOfEffect(document)} />}>
      {(fetched) => <EffectWorkshop {...opened} {...fetched} />}
    </FetchedView>
  );
});
