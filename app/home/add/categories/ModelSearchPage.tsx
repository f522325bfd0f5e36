/*
 * Filters the catalogue anew with each change of the text and shows the matching models as wide
 * tiles. The text lives in an observable box that the opening page passes in, so it outlasts this
 * page. Choosing a tile goes on just as in the list of categories.
 */
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { SearchFrame } from '../../../common/page/SearchFrame';
import { ModelCatalogueService } from '../../../device/catalogue/ModelCatalogue';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import type { modelSearch } from '../../pages';
import { chooseModel } from './chooseModel';
import { findModels } from './findModels';
import { ModelTile } from './ModelTile';

/** Finds a model by a part of its name. */
export const ModelSearchPage = observer(({ text }: PropertiesOf<typeof modelSearch>) => {
  // Its categories are read while rendering, so models that arrive later can join the results.
  const catalogue = services.get(ModelCatalogueService);
  return (
    <SearchFrame
      label={messages.searchModels}
      hint={messages.modelNameHint}
      text={text.get()}
      onChange={(typed) => runInAction(() => text.set(typed))}
    >
      {findModels(catalogue.categories, text.get()).map(({ category, model }) => (
        <li key={`${category.id} ${model.identifier}`}>
          <ModelTile model={model} isWide onPress={() => chooseModel(catalogue, category, model)} />
        </li>
      ))}
    </SearchFrame>
  );
});
