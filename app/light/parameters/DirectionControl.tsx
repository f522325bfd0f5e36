/*
 * Shows which way the played effect runs and sends the direction that is picked instead. The
 * direction in the light's state is first fitted to the played effect, and the result decides what
 * is shown as chosen. A toggle serves lights without many directions and effects that list none;
 * otherwise a menu offers the effect's own list. Both end in the same change of the light, and no
 * choice is kept here.
 */
import { observer } from 'mobx-react-lite';
import { TurnToggle } from '../../common/choice/TurnToggle';
import {
  type IconComponent,
  RunBackwardIcon,
  RunForwardIcon,
  RunInwardIcon,
  RunOutwardIcon,
} from '../../common/icon/icons';
import { MenuButton } from '../../common/menu/MenuButton';
import type { LfxDirection } from '../../device/enumerations';
import { directionOf } from '../../device/families/effectsOf';
import { messages, type TextKey } from '../../l10n/lightMessages';
import type { TabsModel } from '../frame/TabsModel';
import styles from './DirectionControl.module.css';

export interface ParameterProps {
  tabs: TabsModel;
}

/**
 * Labels are keys, so their text is looked up while rendering. The type demands an entry for every
 * direction.
 */
const looks: Readonly<Record<LfxDirection, { icon: IconComponent; label: TextKey }>> = {
  forward: { icon: RunForwardIcon, label: 'forward' },
  backward: { icon: RunBackwardIcon, label: 'backward' },
  mirrorOutward: { icon: RunOutwardIcon, label: 'outward' },
  mirrorInward: { icon: RunInwardIcon, label: 'inward' },
};

export const directionLabel = ({ hasManyDirections }: TabsModel): string =>
  hasManyDirections ? messages.direction : messages.reversal;

/** Where an effect runs. On lights whose effects only run along them, they are turned round. */
export const DirectionControl = observer(({ tabs }: ParameterProps) => {
  const { light, played } = tabs;
  const chosen = light.state.lfx.direction;
  // Without a played effect, or when directionOf finds nothing, the light's own direction stands.
  const direction = (played && directionOf(played, chosen)) ?? chosen;
  const turn = (to: LfxDirection) => void light.change((device) => device.setLfxDir(to));
  const directions = played?.directions ?? [];
  // A toggle knows two states: anything but backward, mirrored directions too, shows as not
  // turned.
  if (!tabs.hasManyDirections || directions.length === 0) {
    return (
      <TurnToggle
        label={directionLabel(tabs)}
        icon={RunForwardIcon}
        isSelected={direction === 'backward'}
        isDisabled={!tabs.isUsed('effectDir')}
        onChange={(isBackward) => turn(isBackward ? 'backward' : 'forward')}
      />
    );
  }
  // Entries keep the order of the directions, so the place handed back is an index into them.
  const { icon: Icon, label } = looks[direction];
  return (
    <MenuButton
      label={messages.labelWithValue(messages.direction, messages[label])}
      className={styles.face ?? ''}
      entries={directions.map((each) => ({
        icon: looks[each].icon,
        label: messages[looks[each].label],
      }))}
      onSelected={(place) => turn(directions[place] ?? 'forward')}
    >
      <Icon aria-hidden="true" />
    </MenuButton>
  );
});
