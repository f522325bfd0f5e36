/*
 * Shows one panel in a sheet and carries out what is chosen there. Turning and deleting are done
 * at once, while size, wiring, port and copy need a sheet of their own. For these the panel's
 * sheet closes with the next step as its result, and `openPanel` runs that step afterwards. The
 * panel is looked up by its id on each drawing, so the sheet follows what the editor does to it.
 */
import { observer } from 'mobx-react-lite';
import { IconLabelButton } from '../../../common/button/IconLabelButton';
import { CableIcon, CopyIcon, DeleteIcon, TurnIcon } from '../../../common/icon/icons';
import { showErrorToast } from '../../../common/notice/toasts';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import type { LedPanelWiring } from '../../../device/enumerations';
import { messages } from '../../../l10n/messages';
import { WiringPicker } from '../../../light/picture/WiringPicker';
import { WiringPicture } from '../../../light/picture/WiringPicture';
import { WiringPlan } from '../../../light/picture/WiringPlan';
import { nameOfPort } from '../ports';
import { askPort } from './askPort';
import { askPanelSize } from './askSize';
import type { LayoutEditor } from './LayoutEditor';
import styles from './PanelSheet.module.css';

type NextStep = () => Promise<void>;

/** Shows how a panel is wired, and lets the user change it. */
export async function openPanel(editor: LayoutEditor, id: number): Promise<void> {
  // Selected exactly as long as the sheet is open; the steps that follow run without a selection.
  editor.select(id);
  const next = await showRoundedBottomSheet<NextStep>((close) => (
    <PanelSheet editor={editor} id={id} close={close} />
  ));
  editor.select(undefined);
  // There is no step if the sheet was closed without one, as after deleting.
  await next?.();
}

interface PanelSheetProps {
  editor: LayoutEditor;
  id: number;
  /** What is asked next needs the room of the sheet. */
  close: (next?: NextStep) => void;
}

const PanelSheet = observer(({ editor, id, close }: PanelSheetProps) => {
  const panel = editor.panel(id);
  // The panel can be gone while its sheet is still there, because deleting removes it from the
  // layout.
  if (!panel) return null;
  // These values are those of the last drawing. A step that runs after the sheet has closed still
  // uses them, while `editor.layout` is read when the step begins.
  const { width, height, wiring, groupId } = panel;
  const ports = editor.freePorts;

  async function changeSize(): Promise<void> {
    const size = await askPanelSize({ width, height }, editor.layout);
    // Only width and height are replaced; port, place and wiring stay. The editor refuses with
    // `false`, and then the toast is shown.
    if (size) tellUnless(editor.change(id, size));
  }
  async function changeWiring(): Promise<void> {
    const chosen = await askWiring({ width, height }, wiring);
    if (chosen) editor.change(id, { wiring: chosen });
  }
  async function move(): Promise<void> {
    const port = await askPort(messages.moveToAnotherOutputPort, ports);
    // Compared with `undefined`, since a port is a number and 0 would count as no answer
    // otherwise.
    if (port !== undefined) editor.change(id, { groupId: port });
  }
  async function duplicate(): Promise<void> {
    const port = await askPort(messages.duplicateTo, ports);
    // The copy takes size and wiring, but no place: that is left to `addPanel`, and the toast
    // tells if it gives no layout.
    if (port !== undefined) tellUnless(editor.add({ groupId: port, width, height, wiring }));
  }

  // The tile for the LEDs shows product and size: a panel of 32 × 16 begins with 512.
  return (
    <div className={styles.sheet}>
      <SheetTitle>{nameOfPort(groupId)}</SheetTitle>
      <WiringPlan size={panel} wiring={wiring} />
      <SettingsCard>
        <SettingsTile
          title={messages.leds}
          trailing={`${width * height} [${messages.sizeInLeds(panel)}]`}
          onPress={() => close(changeSize)}
        />
        <SettingsTile
          title={messages.wiring}
          trailing={
            <span className={styles.wiring}>
              <WiringPicture wiring={wiring} />
            </span>
          }
          onPress={() => close(changeWiring)}
        />
      </SettingsCard>
      <div className={styles.actions}>
        <IconLabelButton
          icon={CableIcon}
          label={messages.outputPort}
          isDisabled={ports.length === 0}
          onPress={() => close(move)}
        />
        <IconLabelButton
          icon={TurnIcon}
          label={messages.turnPanel}
          onPress={() => tellUnless(editor.turn(id))}
        />
        <IconLabelButton
          icon={CopyIcon}
          label={messages.duplicate}
          isDisabled={ports.length === 0}
          onPress={() => close(duplicate)}
        />
        <IconLabelButton
          icon={DeleteIcon}
          label={messages.delete}
          isDanger
          onPress={() => {
            // Closes without a next step, so that `openPanel` has nothing to run once the panel is
            // removed.
            close();
            editor.remove(id);
          }}
        />
      </div>
    </div>
  );
});

/** The canvas is too small for what was wanted, or says so. */
export function tellUnless(isDone: boolean): void {
  if (!isDone) showErrorToast(messages.canvasTooSmall);
}

/**
 * The size is fixed here and only serves the picture, which shows each wiring on the panel's own
 * shape before it is confirmed.
 */
const askWiring = (size: { width: number; height: number }, initialValue: LedPanelWiring) =>
  showValueSheet<LedPanelWiring>({
    title: messages.wiring,
    initialValue,
    content: (wiring, onChange) => (
      <div className={styles.plan}>
        <WiringPlan size={size} wiring={wiring} />
        <WiringPicker wiring={wiring} onChange={onChange} />
      </div>
    ),
  });
