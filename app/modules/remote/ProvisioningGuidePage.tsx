import { useState } from 'react';
import { PageFrame } from '../../common/page/PageFrame';
import { PagePager } from '../../common/pager/PagePager';
import { PagerPosition } from '../../common/pager/PagerPosition';
import { PageTurner } from '../../common/pager/PageTurner';
import { Illustration } from '../../common/picture/Illustration';
import type { IllustrationName } from '../../common/picture/illustrations';
import { messages, type TextKey } from '../../l10n/messages';
import styles from './ProvisioningGuidePage.module.css';

interface Step {
  picture: IllustrationName;
  title: TextKey;
  note?: TextKey;
}

const steps: readonly Step[] = [
  { picture: 'startAdding', title: 'longPressProvisioningButton' },
  {
    picture: 'isAdding',
    title: 'indicatorBreathingProvisioning',
    note: 'indicatorFlashesRapidlyAbnormal',
  },
  { picture: 'hasAdded', title: 'indicatorOffProvisioningCompleted' },
];

/** How a remote control takes all new lights around it into the mesh. */
export function ProvisioningGuidePage() {
  const [position] = useState(() => new PagerPosition(0));
  const [current, setCurrent] = useState(0);
  return (
    <PageFrame title={messages.provisioningGuide}>
      <div className={styles.card}>
        <PagePager
          position={position}
          selected={current}
          onSelect={setCurrent}
          pages={steps.map(({ picture, title, note }, index) => ({
            key: title,
            content: (
              <section className={styles.step}>
                <p className={styles.number}>{messages.stepNumber(index + 1)}</p>
                <Illustration name={picture} width={180} />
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
