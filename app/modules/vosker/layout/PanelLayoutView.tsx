/*
 * Edits the width, height and wiring of a panel next to a drawing of it. Changes stay in this form
 * until the button hands the whole panel to the model, which may ask for confirmation and tells
 * whether the matrix took it. The size is checked anew on each render: a problem disables the
 * button, appears at the fields and marks the drawing as outdated.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { LedSize } from '../../../base/leds';
import { Button } from '../../../common/button/Button';
import { PageFrame, type PageFrameProps } from '../../../common/page/PageFrame';
import type { LedPanelConfig } from '../../../device/records/LedPanelLayoutConfig';
import { messages } from '../../../l10n/messages';
import { SizeFields } from '../../../light/picture/SizeFields';
import { WiringPicker } from '../../../light/picture/WiringPicker';
import { WiringPlan } from '../../../light/picture/WiringPlan';
import { usualPanel } from '../../../panel/layouts/panels';
import type { PanelLayout } from './PanelLayout';
import styles from './PanelLayoutView.module.css';
import { problemOfSize } from './panelSize';

/**
 * `onSaved` is called only after a save that succeeded. After a declined or failed one, the form
 * stays open with what was entered.
 */
export interface PanelLayoutViewProps extends Pick<PageFrameProps, 'title'> {
  layout: PanelLayout;
  saveText: string;
  onSaved: () => void;
}

/** Asks what the panel of a matrix looks like from behind: without it, every picture is a jumble. */
export const PanelLayoutView = observer(
  ({ layout, title, saveText, onSaved }: PanelLayoutViewProps) => {
    // Read on the first render only, so a later report from the matrix doesn't overwrite what is
    // being typed.
    const [panel, setPanel] = useState<LedPanelConfig>(() => layout.panel ?? usualPanel);
    const problem = problemOfSize(panel);
    const isDrawable = problem === undefined;
    // The drawing stays while a size is typed: what stands below it would jump.
    const [drawn, setDrawn] = useState<LedSize>(panel);
    // Setting state while rendering makes React render again at once, and the comparison ends
    // that: after it, both sizes are equal. On the way from 16 to 32, the typed "3" is too small
    // and the drawing stays at 16, then goes straight to 32. The wiring isn't held back.
    if (isDrawable && (drawn.width !== panel.width || drawn.height !== panel.height)) {
      setDrawn(panel);
    }

    async function save(): Promise<void> {
      if (await layout.save(panel)) onSaved();
    }

    return (
      <PageFrame
        title={title}
        explanation={messages.setByActualPanelSizeAndLayout}
        footer={
          <Button isDisabled={!isDrawable} onPress={() => void save()}>
            {saveText}
          </Button>
        }
      >
        <div className={styles.layout}>
          <div className={styles.plan} data-outdated={!isDrawable || undefined}>
            <WiringPlan size={drawn} wiring={panel.wiring} />
          </div>
          <div className={styles.choices}>
            <section>
              <h2>{messages.ledPanelSetting}</h2>
              <SizeFields
                size={panel}
                onChange={({ width, height }) => setPanel({ ...panel, width, height })}
                digits={3}
                limit={messages.totalPixelsCannotExceed1024}
                error={problem}
              />
            </section>
            <section>
              <h2>{messages.wiring}</h2>
              <WiringPicker
                wiring={panel.wiring}
                onChange={(wiring) => setPanel({ ...panel, wiring })}
              />
            </section>
          </div>
        </div>
      </PageFrame>
    );
  },
);
