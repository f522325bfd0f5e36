/*
 * Turns groups of row descriptions into cards of tiles for one light. Rows that the light doesn't
 * have are dropped first and then the groups left without any, so that no bare card is drawn. A
 * row with `content` draws itself; the others become titled tiles, whose trailing part and press
 * follow from the fields they have.
 */
import { observer } from 'mobx-react-lite';
import { Switch } from '../../common/choice/Switch';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import type { OwnRow, SettingsRow } from './SettingsRow';

export interface SettingsListProps {
  light: Light;
  /** Rows of one group stand in one card. */
  groups: readonly (readonly SettingsRow[])[];
}

/** The rows that a light has, of those that its family knows. */
export const SettingsList = observer(({ light, groups }: SettingsListProps) =>
  groups
    .map((rows) => rows.filter((row) => isShown(row, light)))
    .filter((rows) => rows.length > 0)
    .map((rows) => (
      <SettingsCard key={rows.map(({ key }) => key).join()}>
        {rows.map((row) =>
          'content' in row ? (
            <row.content key={row.key} light={light} />
          ) : (
            <TitledRow key={row.key} row={row} light={light} />
          ),
        )}
      </SettingsCard>
    )),
);

function isShown(row: SettingsRow, light: Light): boolean {
  // A light without a controller is treated as a group here, and keeps only the rows marked for
  // groups. This comes first, so a row's own `isShown` can't bring it back.
  if (!light.controller && !row.isForGroups) return false;
  // `TitledRow` opens this page without asking again, so a row must not get there unless the
  // navigator has its page.
  if ('page' in row && !services.get(NavigatorService).has(row.page)) return false;
  return row.isShown?.(light) ?? true;
}

interface TitledRowProps {
  row: Exclude<SettingsRow, OwnRow>;
  light: Light;
}

const TitledRow = observer(({ row, light }: TitledRowProps) => {
  const title = messages[typeof row.title === 'function' ? row.title(light) : row.title];
  const explanation = row.explanation?.(light);
  // Rows carry no tag for their kind; the field that is present tells it. As switches return here,
  // only rows with `open` or `page` are left below, and the press handler relies on that.
  if ('switchTo' in row) {
    return (
      <SettingsTile
        icon={row.icon}
        title={title}
        subtitle={explanation}
        trailing={
          <Switch
            label={title}
            isSelected={row.isOn(light)}
            onChange={(isOn) => void row.switchTo(light, isOn)}
          />
        }
      />
    );
  }
  return (
    <SettingsTile
      icon={row.icon}
      title={title}
      news={row.news?.(light)}
      subtitle={explanation}
      trailing={row.value?.(light)}
      isDanger={'open' in row && row.isDanger === true}
      onPress={() => {
        if ('open' in row) row.open(light);
        else void services.get(NavigatorService).open(row.page, { light });
      }}
    />
  );
});
