/*
 * Shows the form for a car's name as a page, which closes with the entered name as its result.
 */
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { usePage } from '../../../shell/pages/usePage';
import { newCarName } from '../pages';
import { NewCarForm } from './NewCarForm';

export const NewCarPage = () => {
  const page = usePage(newCarName);
  return (
    <PageFrame title={messages.newCar}>
      <NewCarForm onNamed={(name) => page.close(name)} />
    </PageFrame>
  );
};
