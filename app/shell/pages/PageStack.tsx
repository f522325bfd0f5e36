import { observer } from 'mobx-react-lite';
import { PageView, type PageViewProps } from './PageView';

/** Shows the open pages one above the other; only the one on top can be used. */
export const PageStack = observer(
  ({ model, problemPage }: Pick<PageViewProps, 'model' | 'problemPage'>) => {
    const shown = model.leaving ? [...model.pages, model.leaving] : model.pages;
    return shown.map((page, index) => (
      <PageView
        key={page.id}
        model={model}
        page={page}
        cover={page === model.leaving ? undefined : model.pages[index + 1]?.entrance}
        problemPage={problemPage}
      />
    ));
  },
);
