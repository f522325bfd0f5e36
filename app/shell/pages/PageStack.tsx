import { observer } from 'mobx-react-lite';
import type { OpenPage } from './OpenPage';
import { PageView, type PageViewProps } from './PageView';

/** Shows the open pages one above the other; only the one on top can be used. */
export const PageStack = observer(
  ({ model, problemPage }: Pick<PageViewProps, 'model' | 'problemPage'>) => {
    const { pages, leaving } = model;
    const goesBehind = leaving?.exit === 'behind';
    const shown = leaving ? pages.toSpliced(goesBehind ? -1 : pages.length, 0, leaving) : pages;
    return shown.map((page, index) => (
      <PageView
        key={page.id}
        model={model}
        page={page}
        cover={coverOf(shown[index + 1], leaving)}
        problemPage={problemPage}
      />
    ));
  },
);

/** A page that opened in the place of something else goes as others do, and this one comes back so. */
function coverOf(above: OpenPage | undefined, leaving: OpenPage | undefined) {
  if (!above || above.isHeldBack) return undefined;
  if (above === leaving && above.exit !== 'behind') return undefined;
  return above.entrance === 'behind' ? above.exit : above.entrance;
}
