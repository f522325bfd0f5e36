import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { SearchIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { EmptyState } from '../../../common/state/StateView';
import { TextField } from '../../../common/text/TextField';
import { ModelCatalogueService } from '../../../device/catalogue/ModelCatalogue';
import { messages } from '../../../l10n/messages';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { chooseModel } from './chooseModel';
import { findModels } from './findModels';
import styles from './ModelSearchPage.module.css';
import { ModelTile } from './ModelTile';

/** Finds a model by a part of its name. */
export const ModelSearchPage = observer(() => {
  const page = usePage();
  const catalogue = services.get(ModelCatalogueService);
  const [text, setText] = useState('');
  const found = findModels(catalogue.categories, text);
  return (
    <PageFrame
      topBar={
        <search className={styles.bar}>
          <TextField
            label={messages.searchModels}
            isLabelInside
            type="search"
            value={text}
            onChange={setText}
            icon={SearchIcon}
            autoFocus
          />
          <Button kind="plain" isCompact onPress={() => page.back()}>
            {messages.cancel}
          </Button>
        </search>
      }
    >
      {found.length === 0 && (
        <EmptyState
          icon={SearchIcon}
          title={text.trim() === '' ? messages.searchModels : messages.nothingFound}
          hint={messages.modelNameHint}
        />
      )}
      <ul className={styles.models}>
        {found.map(({ category, model }) => (
          <li key={`${category.id} ${model.identifier}`}>
            <ModelTile
              model={model}
              isWide
              onPress={() => chooseModel(catalogue, category, model)}
            />
          </li>
        ))}
      </ul>
    </PageFrame>
  );
});
