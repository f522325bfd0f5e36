import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { AddIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { useHome } from './HomeContext';

/** Leads straight to the one thing that can be added, or lets the user choose. */
export const AddButton = observer(() => {
  const model = useHome();
  const [way] = model.waysToAdd;
  if (!way) return null;
  return (
    <IconButton label={messages[way.label]} onPress={() => void model.add(way)}>
      <AddIcon />
    </IconButton>
  );
});
