import { observer } from 'mobx-react-lite';
import type { IconComponent } from '../../../common/icon/icons';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';

export interface SlotMenuRow {
  icon: IconComponent;
  title: string;
  /** As it is now: the menu stays open while its rows are changed. */
  value?: () => string;
  isDanger?: boolean;
  /** Gives true when the menu has nothing left to show. */
  onPress: () => Promise<unknown>;
}

/** What can be changed about one of the numbered things of a controller. */
export function showSlotMenu(title: () => string, rows: readonly SlotMenuRow[]): void {
  void showRoundedBottomSheet((close) => <SlotMenu title={title} rows={rows} close={close} />);
}

interface SlotMenuProps {
  title: () => string;
  rows: readonly SlotMenuRow[];
  close: () => void;
}

const SlotMenu = observer(({ title, rows, close }: SlotMenuProps) => (
  <>
    <SheetTitle>{title()}</SheetTitle>
    <SettingsCard>
      {rows.map((row) => (
        <SettingsTile
          key={row.title}
          icon={row.icon}
          title={row.title}
          trailing={row.value?.()}
          isDanger={row.isDanger ?? false}
          onPress={async () => {
            if ((await row.onPress()) === true) close();
          }}
        />
      ))}
    </SettingsCard>
  </>
));
