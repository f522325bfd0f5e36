/*
 * Draws one open page, giving its content `args` as props and the page itself as context, and
 * keeps it inert while it isn't on top.
 */
import { observer } from 'mobx-react-lite';
import type { OpenPage } from './OpenPage';
import styles from './PageStack.module.css';
import { PageContext } from './usePage';

export const PageFrame = observer(({ page }: { page: OpenPage }) => {
  const Content = page.content;
  return (
    <section className={styles.page} inert={!page.onTop}>
      <PageContext value={page}>{Content && <Content {...page.args} />}</PageContext>
    </section>
  );
});
