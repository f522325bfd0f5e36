import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { PassingHint } from '../../common/notice/PassingHint';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { type TutorialRepository, TutorialRepositoryService } from '../../store/TutorialRepository';
import { FirstUse, type HintRecord, SHOWN_MS } from './FirstUse';
import styles from './FirstUseHint.module.css';

/** What a hint is remembered by: its own number, or the model that it belongs to. */
export type HintKey = { tutorial: number } | { model: number };

export interface FirstUseHintProps {
  hint: HintKey;
  text: string;
  /** While there is nothing to use, there is nothing to explain. */
  isDisabled?: boolean;
  /** The hint takes the place of a whole row of captions, rather than to leave halves of them. */
  isWide?: boolean;
  /** The hint stands above the row over what it explains, where nothing is written. */
  isAboveRow?: boolean;
  /** What the hint explains. */
  children: ReactNode;
}

/** Says once how something is used, and never stands in the way. */
export const FirstUseHint = observer(
  ({ hint, text, isDisabled, isWide, isAboveRow, children }: FirstUseHintProps) => {
    const area = useRef<HTMLDivElement>(null);
    const use = useModel((lifetime) => {
      const record = recordOf(hint, services.get(TutorialRepositoryService));
      return new FirstUse(record, () => isInSight(area.current), lifetime);
    });
    const markUsed = () => {
      if (!isDisabled) use.use();
    };
    return (
      <div
        ref={area}
        className={styles.area}
        data-disabled={isDisabled || undefined}
        onPointerDownCapture={markUsed}
        onKeyDownCapture={markUsed}
      >
        <div
          className={styles.hint}
          data-wide={isWide || undefined}
          data-above={isAboveRow || undefined}
        >
          <PassingHint isShown={use.isHintShown && !isDisabled} text={text} shownMs={SHOWN_MS} />
        </div>
        {children}
      </div>
    );
  },
);

function recordOf(hint: HintKey, tutorials: TutorialRepository): HintRecord {
  if ('model' in hint) {
    return {
      isShown: () => tutorials.isModelTutorialShown(hint.model),
      markShown: () => tutorials.markModelTutorialShown(hint.model),
    };
  }
  return {
    isShown: () => tutorials.isTutorialShown(hint.tutorial),
    markShown: () => tutorials.markTutorialShown(hint.tutorial),
  };
}

/** Not while another page, a question or another tab is shown. */
function isInSight(element: HTMLElement | null): boolean {
  if (!element || element.dataset.disabled || element.closest('[inert], [aria-hidden="true"]'))
    return false;
  const { left, right } = element.getBoundingClientRect();
  const middle = (left + right) / 2;
  return middle > 0 && middle < innerWidth;
}
