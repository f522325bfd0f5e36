import { observer } from 'mobx-react-lite';
import { PageFrame } from './PageFrame';
import styles from './PageStack.module.css';
import type { PageStackModel } from './PageStackModel';

/** Shows the open pages one above the other; only the one on top can be used. */
export const PageStack = observer(({ model }: { model: PageStackModel }) => (
  <div className={styles.stack}>
    {model.pages.map((page) => (
      <PageFrame key={page.id} page={page} />
    ))}
  </div>
));
