/*
 * Filters the manuals handed over by the caller while the user types, without asking the cloud
 * again. Pressing a result closes the page with that manual, and the opener decides what to do
 * with it.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { ManualCategory, ManualEntry } from '../../cloud/manualRecords';
import { SearchFrame } from '../../common/page/SearchFrame';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { manualSearch } from '../pages';
import { ManualCard } from './ManualCard';

/** Finds a manual by a part of its title. */
export const ManualSearchPage = observer(({ categories }: PropertiesOf<typeof manualSearch>) => {
  const page = usePage(manualSearch);
  const [text, setText] = useState('');
  return (
    <SearchFrame label={messages.searchManuals} text={text} onChange={setText}>
      {findManuals(categories, text).map((manual) => (
        <li key={nameOf(manual)}>
          <ManualCard manual={manual} isSmall onPress={() => page.close(manual)} />
        </li>
      ))}
    </SearchFrame>
  );
});

function findManuals(categories: readonly ManualCategory[], text: string): ManualEntry[] {
  const wanted = text.trim().toLowerCase();
  // Every title contains the empty text, so without this line a blank field would list all
  // manuals.
  if (wanted === '') return [];
  const found = categories
    .flatMap(({ manuals }) => manuals)
    .filter(({ title }) => title.toLowerCase().includes(wanted));
  // A manual may stand in several categories.
  return [...new Map(found.map((manual) => [nameOf(manual), manual])).values()];
}

/**
 * Identifies a manual by title and address together, both for dropping repeats and as the key in
 * the list. Two manuals with the same title but different addresses both stay.
 */
const nameOf = ({ title, pageUrl }: ManualEntry) => `${title} ${pageUrl}`;
