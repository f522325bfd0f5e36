/*
 * Opens a bottom sheet with all lights and groups that a zone can switch, and gives back the one
 * that is pressed. The list reads the model's targets as an observer, so it follows them while the
 * sheet is open.
 */
import { observer } from 'mobx-react-lite';
import { Tick } from '../../common/choice/Tick';
import { MeshIcon } from '../../common/icon/icons';
import { useStartAt } from '../../common/scroll/useStartAt';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { EmptyState } from '../../common/state/StateView';
import { messages } from '../../l10n/messages';
import { LightRow } from '../../light/list/LightRow';
import styles from './askTarget.module.css';
import type { RemoteModel, ZoneTarget } from './RemoteModel';

/** Lets the user say what a zone switches. */
export function askTarget(
  remote: RemoteModel,
  current: number | undefined,
): Promise<ZoneTarget | undefined> {
  // The sheet's close function is handed down as onChoose: pressing a row closes the sheet and
  // answers the promise with that target.
  return showRoundedBottomSheet<ZoneTarget>((close) => (
    <>
      <SheetTitle>{messages.selectDeviceOrGroup}</SheetTitle>
      <Targets remote={remote} current={current} onChoose={close} />
    </>
  ));
}

interface TargetsProps {
  remote: RemoteModel;
  current: number | undefined;
  onChoose: (target: ZoneTarget) => void;
}

const Targets = observer(({ remote, current, onChoose }: TargetsProps) => {
  const { targets } = remote;
  // The ref goes to the row whose address is the current one. For a free zone no row matches,
  // since each target has an address.
  const start = useStartAt<HTMLLIElement>(current);
  // Also the case until the mesh is there; the rows take over once it brings targets.
  if (targets.length === 0) {
    return (
      <EmptyState icon={MeshIcon} title={messages.noMeshLights} hint={messages.noMeshLightsHint} />
    );
  }
  return (
    <ul className={styles.targets}>
      {targets.map((target) => (
        <li key={target.id} ref={target.address === current ? start : null}>
          <LightRow
            {...target}
            isChosen={target.address === current}
            onPress={() => onChoose(target)}
          >
            <Tick isOn={target.address === current} />
          </LightRow>
        </li>
      ))}
    </ul>
  );
});
