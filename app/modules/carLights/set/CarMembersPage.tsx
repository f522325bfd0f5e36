/*
 * Shows the controllers of a car on a plan, with details of the selected one below and a button in
 * the footer to remove it. The places come from the set stored in the leader's config, and the
 * selection is derived from them on each render. Adding finds a controller first and then opens
 * the setup page for it; the button for that is left out once the car is full.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { AddIcon, DeleteIcon, LightIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { EmptyState } from '../../../common/state/StateView';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import { type carMembers, carSetup } from '../pages';
import { CarPlan } from '../picture/CarPlan';
import { placeText } from '../zoneTexts';
import styles from './CarMembersPage.module.css';
import { findController } from './findController';
import { isCarFull } from './JoiningModel';
import { MemberCard } from './MemberCard';
import { memberAt } from './memberAt';
import { takenPlaces } from './members';
import { allCarPlaces, type CarPlace, carPlaceAt } from './places';
import { removeMember } from './removeMember';

/** The controllers of a car, each at its place. They can be updated, taken out and replaced. */
export const CarMembersPage = observer(({ light }: PropertiesOf<typeof carMembers>) => {
  const { controller: leader, target } = light;
  // Holds only what the user tapped, undefined at first. It may name a place that has since been
  // emptied, so read place below instead.
  const [chosen, choose] = useState<CarPlace>();
  const car = target.kind === 'group' ? target.group : undefined;
  const set = leader?.device.config.compoundDevice;
  // The light must be a group with a leader, and that leader must have a set in its config;
  // everything below relies on all three.
  if (!leader || !car || !set) {
    return (
      <PageFrame title={messages.membersOfCar}>
        <EmptyState
          icon={LightIcon}
          title={messages.carHasNoLamps}
          hint={messages.carHasNoLampsHint}
        />
      </PageFrame>
    );
  }
  const taken = takenPlaces(set);
  const leaderPlace = carPlaceAt(set.leaderAddress);
  // Falls back from the tapped place to the leader's, then to the first taken one. If doorLF was
  // tapped and its controller is removed, doorLF is no longer in taken and the leader's place is
  // selected. With no place taken it is undefined, and neither card nor remove button appears.
  const place = taken.find((each) => each === chosen) ?? leaderPlace ?? taken[0];
  const member = place && memberAt(leader, place);

  async function add(): Promise<void> {
    // The check above doesn't narrow car inside a hoisted function, so it is repeated here.
    if (!car) return;
    // Nothing found ends the adding without opening a page.
    const controller = await findController(car);
    if (!controller) return;
    // This page stays open beneath the setup page and still uses the car, which isOpenBelow tells
    // it.
    await services.get(NavigatorService).open(carSetup, { car, controller, isOpenBelow: true });
  }

  // Spots follow the order of allCarPlaces, not that of joining. The card is keyed by place, so
  // selecting another one starts it afresh.
  return (
    <PageFrame
      title={messages.membersOfCar}
      actions={
        !isCarFull(car) && (
          <IconButton label={messages.addController} onPress={() => void add()}>
            <AddIcon />
          </IconButton>
        )
      }
      footer={
        // However much there is to tell of a controller, what takes it out stays where it is.
        member && (
          <Button
            kind="secondary"
            icon={DeleteIcon}
            onPress={() => void removeMember(car, leader, member)}
          >
            {messages.removeController}
          </Button>
        )
      }
    >
      <div className={styles.page}>
        <div className={styles.plan}>
          <CarPlan
            label={messages.selectArea}
            spots={allCarPlaces
              .filter((each) => taken.includes(each))
              .map((each) => ({
                place: each,
                mark: each === leaderPlace ? messages.masterShort : <LightIcon />,
                ...(each === leaderPlace && {
                  label: `${placeText(each)}, ${messages.mainController}`,
                }),
              }))}
            selected={place}
            onSelect={choose}
          />
        </div>
        {place && member && (
          <MemberCard key={place} leader={leader} controller={member} place={place} />
        )}
      </div>
    </PageFrame>
  );
});
