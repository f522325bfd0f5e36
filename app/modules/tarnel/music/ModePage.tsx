import { type ReactNode, useState } from 'react';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import styles from './ModePage.module.css';

export interface ModePart {
  name: string;
  /** What is set now. */
  value: ReactNode;
  content: ReactNode;
}

export interface ModePageProps {
  title: string;
  /** What the light makes of music. */
  preview: ReactNode;
  parts: readonly ModePart[];
}

/** Edits what a light does with music: a picture of it, and below it one part after the other. */
export function ModePage({ title, preview, parts }: ModePageProps) {
  const [shown, setShown] = useState(0);
  return (
    <PageFrame title={title}>
      <div className={styles.preview}>
        <div className={styles.stage} data-scheme="dark">
          {preview}
        </div>
      </div>
      <div className={styles.parts}>
        <OptionSelector
          label={messages.settings}
          value={shown}
          options={parts.map(({ name }, value) => ({ value, label: name }))}
          onChange={setShown}
          renderOption={({ value, label }) => (
            <span className={styles.part}>
              {label}
              <span className={styles.value}>{parts[value]?.value}</span>
            </span>
          )}
        />
      </div>
      <div className={styles.content}>{parts[shown]?.content}</div>
    </PageFrame>
  );
}
