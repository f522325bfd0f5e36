/*
 * Opens a sheet in which the user picks members, and hands the result to the group. Until the
 * sheet is confirmed, the choice lives in the sheet's value, so that leaving it changes nothing in
 * `group.chosen`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { messages } from '../../l10n/messages';
import styles from './askMembers.module.css';
import { FEWEST_MEMBERS, type GroupEditModel } from './GroupEditModel';
import { MemberList, type MemberListProps, OfflineFilter } from './MemberList';
import { memberCount } from './memberCount';

/** Lets the user choose the members of a group. False if nothing was chosen. */
export async function askMembers(group: GroupEditModel): Promise<boolean> {
  const chosen = await showValueSheet<ReadonlySet<string>>({
    title: messages.chooseDevicesOf(group.model?.name ?? ''),
    subtitle: <span className={styles.count}>{memberCount(group)}</span>,
    initialValue: group.chosen,
    // One light isn't enough, and neither is none, so a group can't be emptied here.
    isValid: ({ size }) => size >= FEWEST_MEMBERS,
    content: (value, choose) => <Members group={group} chosen={value} onChange={choose} />,
  });
  if (chosen) group.choose(chosen);
  return chosen !== undefined;
}

const Members = observer((props: MemberListProps) => {
  const { group } = props;
  // `search` gives back the function that stops it, which the effect runs when the sheet's content
  // goes.
  useEffect(() => group.search(), [group]);
  return (
    <>
      <div className={styles.filter}>
        <OfflineFilter group={group} />
      </div>
      <MemberList {...props} />
    </>
  );
});
