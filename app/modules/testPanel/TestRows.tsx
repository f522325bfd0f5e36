import { observer } from 'mobx-react-lite';
import { Switch } from '../../common/choice/Switch';
import type { IconComponent } from '../../common/icon/icons';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { effectsOf } from '../../device/families/effectsOf';
import type { FeatureParameter } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import type { Light } from '../../light/Light';

/** One value of a light. It is labeled the same in all languages: testers and the maker speak of it. */
export type TestRow = {
  label: string;
  icon: IconComponent;
  /** Of no use to lights whose effects don't have it. */
  parameter?: FeatureParameter;
} & (
  | { isOn: (light: Light) => boolean; switchTo: (light: Light, isOn: boolean) => Promise<unknown> }
  | { value: (light: Light) => string | undefined; choose: (light: Light) => Promise<unknown> }
);

function isKnownTo({ model, state }: Light, { parameter }: TestRow): boolean {
  if (!parameter) return true;
  const lists = effectsOf(model, state.lightsDriverType);
  // What a new kind of light can do is what testers want to find out. Others show only what was drawn for them.
  if (lists.length === 0) return familyOf(model).drawings === undefined;
  return lists.some(({ controls }) => controls.includes(parameter));
}

export const TestRows = observer(({ light, rows }: { light: Light; rows: readonly TestRow[] }) => (
  <SettingsCard>
    {rows
      .filter((row) => isKnownTo(light, row))
      .map((row) => {
        const tile = { icon: row.icon, title: <span lang="zh">{row.label}</span> };
        return 'choose' in row ? (
          <SettingsTile
            key={row.label}
            {...tile}
            trailing={row.value(light)}
            onPress={() => void row.choose(light)}
          />
        ) : (
          <SettingsTile
            key={row.label}
            {...tile}
            trailing={
              <Switch
                label={row.label}
                isSelected={row.isOn(light)}
                onChange={(isOn) => void row.switchTo(light, isOn)}
              />
            }
          />
        );
      })}
  </SettingsCard>
));
