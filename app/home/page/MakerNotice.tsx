import type { CSSProperties } from 'react';
import { colorFromHex, cssColor, legibleWith } from '../../base/color';
import type { HomeNotice } from '../../cloud/AppInfo';
import { IconButton } from '../../common/button/IconButton';
import { CloseIcon } from '../../common/icon/icons';
import { RunningText } from '../../common/text/RunningText';
import { messages } from '../../l10n/messages';
import styles from './HomeNotice.module.css';

/** In pixels per second: nobody knows the text yet. */
const SPEED = 25;

/** What the maker has to say to everybody, in one line. */
export const MakerNotice = ({ notice, onClose }: { notice: HomeNotice; onClose: () => void }) => (
  <div role="status" className={styles.notice} style={colorsOf(notice)}>
    <p className={styles.text}>
      <RunningText isRunning speed={SPEED}>
        {notice.content}
      </RunningText>
    </p>
    {notice.closable !== false && (
      <IconButton label={messages.close} className={styles.close} onPress={onClose}>
        <CloseIcon />
      </IconButton>
    )}
  </div>
);

/** What a color of text that comes alone was chosen for, also where the usual background is dark. */
const BACKGROUND = 0xfffdf8e7;

/** The cloud may choose them; what it writes otherwise than agreed leaves the usual ones. */
function colorsOf({ foregroundColor = '', backgroundColor = '' }: HomeNotice): CSSProperties {
  const read = (text: string) => (text.startsWith('#') ? colorFromHex(text) : undefined);
  const [front, back] = [read(foregroundColor), read(backgroundColor)];
  if (front === undefined && back === undefined) return {};
  return {
    color: cssColor(front ?? legibleWith(back)),
    background: cssColor(back ?? BACKGROUND),
  };
}
