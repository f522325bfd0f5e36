/*
 * Lets the user pick the kind of light for a group, or says why there is none to pick. The tiles
 * come from `models`, and a press goes back through `setModel`, which drops the lights chosen so
 * far if the kind is another one.
 */
import { observer } from 'mobx-react-lite';
import { Illustration } from '../../common/picture/Illustration';
import { EmptyState } from '../../common/state/StateView';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import { ModelTile } from '../add/categories/ModelTile';
import type { GroupEditModel } from './GroupEditModel';
import styles from './ModelStep.module.css';
import { StepTitle } from './StepTitle';

/** Enough to know which lights are meant. */
const MOST_NAMES = 3;

export const ModelStep = observer(({ group }: { group: GroupEditModel }) => {
  const { models } = group;
  // `models` leaves out kinds with fewer than two lights. One light each of two kinds gives the
  // hint that a second is missing, and no light that can be grouped gives the other title.
  if (models.length === 0) {
    return (
      <EmptyState
        picture={<Illustration name="noGroups" />}
        {...(group.lacksSecond
          ? { title: messages.secondLightMissing, hint: messages.secondLightMissingHint }
          : { title: messages.noModelsSupportGrouping })}
      />
    );
  }
  return (
    <>
      <StepTitle title={messages.selectDeviceType} note={messages.singleOption.trim()} />
      <ul className={styles.models}>
        {models.map(({ model: each, count, names }) => (
          <li key={each.identifier}>
            <ModelTile
              model={each}
              details={messages.devicesCount(count)}
              lights={shortListText(names.slice(0, MOST_NAMES))}
              isChosen={each === group.model}
              onPress={() => group.setModel(each)}
            />
          </li>
        ))}
      </ul>
    </>
  );
});
