import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { Button } from '../button/Button';
import { Illustration } from '../picture/Illustration';
import { EmptyState } from '../state/StateView';

/** In the place of a controller's timers while it has none. */
export const NoTimers = observer(({ onAdd }: { onAdd: () => void }) => (
  <EmptyState
    picture={<Illustration name="noTimers" />}
    title={messages.noTimerAddedYet}
    action={<Button onPress={onAdd}>{messages.addATimer}</Button>}
  />
));
