import { observer } from 'mobx-react-lite';
import type { OpenPage } from './OpenPage';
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
        cover={page === model.leaving ? undefined : coverOf(model.pages[index + 1])}
        problemPage={problemPage}
      />
    ));
  },
);

/** A page that opened in the place of something else goes as others do, and this one comes back so. */
function coverOf(above: OpenPage | undefined) {
  if (!above || above.isHeldBack) return undefined;
  return above.entrance === 'behind' ? above.exit : above.entrance;
}
