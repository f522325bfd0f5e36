/*
 * Shows one of three sets of test tools for a light, chosen with a switch at the top. Only the
 * chosen set is rendered, so changing the tab unmounts the other and drops any state it held in
 * its components.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import type { PropertiesOf } from '../../shell/pages/page';
import styles from './DebuggerPage.module.css';
import { GroupCommands } from './GroupCommands';
import type { deviceDebugger } from './pages';
import { RecordedScenes } from './RecordedScenes';
import { TestFrame } from './TestFrame';
import { TestRows } from './TestRows';
import { testRows } from './testRows';

/**
 * Each text is label, value and type of its tab in one, so they must differ. The page picks the
 * content by position, so a new order here needs the same order there.
 */
const tabs = ['常规控制指令', '群组控制', '场景(录制效果)'] as const;

/** For people who test lights, or help their owners: what a light or a group does with each command. */
export const DebuggerPage = observer(({ light }: PropertiesOf<typeof deviceDebugger>) => {
  const [tab, setTab] = useState<(typeof tabs)[number]>(tabs[0]);
  return (
    <TestFrame light={light}>
      <div className={styles.tabs}>
        <SegmentedSwitch
          label={light.name}
          value={tab}
          segments={tabs.map((value) => ({ value, label: value }))}
          onChange={setTab}
          isWide
        />
      </div>
      {tab === tabs[0] && <TestRows light={light} rows={testRows} />}
      {tab === tabs[1] && <GroupCommands light={light} />}
      {tab === tabs[2] && <RecordedScenes light={light} />}
    </TestFrame>
  );
});
