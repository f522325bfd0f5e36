import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { colorFromHex, cssColor, legibleWith } from '../../base/color';
import type { HomeNotice as Notice } from '../../cloud/AppInfo';
import { IconButton } from '../../common/button/IconButton';
import { CloseIcon, WarningIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { BlockedNotice } from '../../light/search/BlockedNotice';
import type { HomeModel } from './HomeModel';
import styles from './HomeNotice.module.css';

/** What keeps lights from being reached comes first, then what the maker has to say. */
export const HomeNotice = observer(({ model }: { model: HomeModel }) => {
  const { blockedSearch, isCloudAway, parts } = model;
  const { notice } = parts.news;
  if (blockedSearch) return <BlockedNotice search={blockedSearch} />;
  if (notice) {
    return (
      <div role="status" className={styles.notice} style={colorsOf(notice)}>
        <p className={styles.text}>{notice.content}</p>
        {notice.closable !== false && (
          <IconButton
            label={messages.close}
            className={styles.close}
            onPress={() => parts.news.closeNotice()}
          >
            <CloseIcon />
          </IconButton>
        )}
      </div>
    );
  }
  if (!isCloudAway) return null;
  return (
    <div role="status" className={styles.notice}>
      <WarningIcon className={styles.icon} aria-hidden="true" />
      <p className={styles.text}>{messages.networkUnavailableLimited}</p>
    </div>
  );
});

/** What a color of text that comes alone was chosen for, also where the usual background is dark. */
const BACKGROUND = 0xfffdf8e7;

/** The cloud may choose them; what it writes otherwise than agreed leaves the usual ones. */
function colorsOf({ foregroundColor = '', backgroundColor = '' }: Notice): CSSProperties {
  const read = (text: string) => (text.startsWith('#') ? colorFromHex(text) : undefined);
  const [front, back] = [read(foregroundColor), read(backgroundColor)];
  if (front === undefined && back === undefined) return {};
  return {
    color: cssColor(front ?? legibleWith(back)),
    background: cssColor(back ?? BACKGROUND),
  };
}
