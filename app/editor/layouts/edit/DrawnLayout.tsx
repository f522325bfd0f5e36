/*
 * The page for a layout that came from a drawing: a preview and a list of its outputs with their
 * LED counts, but nothing to edit. A new layout can be saved, which closes the page with the
 * stored result; leaving it unsaved asks first.
 */
import { IconButton } from '../../../common/button/IconButton';
import { SaveIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { DxfLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { useLeaveHandler, usePage } from '../../../shell/pages/usePage';
import { mayForget } from '../../mayForget';
import { layoutEditor } from '../../pages';
import { LayoutPreview } from '../LayoutPreview';
import { colorOfPort, nameOfPort } from '../ports';
import styles from './DrawnLayout.module.css';
import { saveLayout } from './saveLayout';

/**
 * `isNew` means not stored yet. It enables the save button and makes leaving ask for confirmation.
 */
interface DrawnLayoutProps {
  title: string;
  layout: DxfLayoutDiagram;
  isNew: boolean;
}

/** What was drawn elsewhere can be looked at, and kept. */
export function DrawnLayout({ title, layout, isNew }: DrawnLayoutProps) {
  const page = usePage(layoutEditor);
  // A stored layout can't have changed here, so the page may be left without a question.
  useLeaveHandler(() => !isNew || mayForget(messages.layoutNotSavedConfirmExit));

  async function save(): Promise<void> {
    const saved = await saveLayout(layout);
    // When saving gives nothing, the page stays open and the layout isn't lost. Otherwise whoever
    // opened the page gets the stored layout.
    if (saved) page.close(saved);
  }

  return (
    <PageFrame
      title={title}
      actions={
        <IconButton label={messages.save} isDisabled={!isNew} onPress={save}>
          <SaveIcon />
        </IconButton>
      }
    >
      <div className={styles.picture} style={{ aspectRatio: `${layout.width} / ${layout.height}` }}>
        <LayoutPreview layout={layout} />
      </div>
      <p className={styles.note}>{messages.layoutLocked}</p>
      <ul className={styles.ports}>
        {layout.ports.map(({ portNo, pixels }) => (
          <li key={portNo}>
            <span className={styles.dot} style={{ backgroundColor: colorOfPort(portNo) }} />
            <span className={styles.name}>{nameOfPort(portNo)}</span>
            {messages.countLeds(pixels.length)}
          </li>
        ))}
      </ul>
    </PageFrame>
  );
}
