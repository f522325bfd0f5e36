/*
 * Explains in three swipeable steps how a remote control adds lights, with drawings that light up
 * as the real devices do. The pager and the turner below it share one selected index: either can
 * change it, and both follow it, as does the written count. The steps are plain data, so texts and
 * drawings of a step are changed in the list and not in the markup.
 */
import { useState } from 'react';
import { PageFrame } from '../../common/page/PageFrame';
import { PagePager } from '../../common/pager/PagePager';
import { PageTurner } from '../../common/pager/PageTurner';
import { ProductPicture } from '../../common/picture/ProductPicture';
import { messages, type TextKey } from '../../l10n/messages';
import styles from './ProvisioningGuidePage.module.css';

/**
 * One value settles all three drawings: 'lights' turns on the strip and the lamp together,
 * 'remote' turns on the remote control alone.
 */
interface Step {
  /** What shines then. */
  lit: 'nothing' | 'remote' | 'lights';
  /**
   * Also the key of its page in the pager, so two steps must not share a title.
   */
  title: TextKey;
  note?: TextKey;
}

/**
 * The order is the order of the pages, and the length feeds the turner and the count, so a further
 * step needs nothing but an entry here.
 */
const steps: readonly Step[] = [
  { lit: 'nothing', title: 'longPressProvisioningButton' },
  {
    lit: 'remote',
    title: 'indicatorBreathingProvisioning',
    note: 'indicatorFlashesRapidlyAbnormal',
  },
  { lit: 'lights', title: 'indicatorOffProvisioningCompleted' },
];

/** How a remote control takes all new lights around it into the mesh. */
export function ProvisioningGuidePage() {
  // Counts from zero, while people read from one: index 2 is shown as step 3 and as 3/3.
  const [current, setCurrent] = useState(0);
  return (
    <PageFrame title={messages.provisioningGuide}>
      <div className={styles.card}>
        <PagePager
          selected={current}
          onSelect={setCurrent}
          pages={steps.map(({ lit, title, note }, index) => ({
            key: title,
            content: (
              <section className={styles.step}>
                <p className={styles.number}>{messages.stepNumber(index + 1)}</p>
                <div className={styles.picture} aria-hidden="true">
                  <ProductPicture drawing="strip" isOn={lit === 'lights'} />
                  <ProductPicture drawing="remote" isOn={lit === 'remote'} />
                  <ProductPicture drawing="lamp" isOn={lit === 'lights'} />
                </div>
                <h2 className={styles.title}>{messages[title]}</h2>
                {note && <p className={styles.note}>{messages[note]}</p>}
              </section>
            ),
          }))}
        />
        <div className={styles.turner}>
          <PageTurner
            label={messages.provisioningGuide}
            count={steps.length}
            selected={current}
            onSelect={setCurrent}
          />
        </div>
        <p className={styles.count} aria-hidden="true">
          {current + 1}/{steps.length}
        </p>
      </div>
      <h2 className={styles.heading}>{messages.goodToKnow}</h2>
      <p className={styles.notes}>{messages.oneTouchProvisioningNotes}</p>
    </PageFrame>
  );
}
