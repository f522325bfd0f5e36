/*
 * Starts a firmware update when the page opens and draws whatever state it is in. `FirmwareUpdate`
 * holds that state, `viewOf` turns it into texts and a picture, and the observer draws again as it
 * changes. The button in the footer shows the progress, then leads home or tries again with the
 * same `wish`. While the update is processing, leaving is answered with a warning and the screen
 * is kept on.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { ProgressButton } from '../../common/button/ProgressButton';
import { showWarningToast } from '../../common/notice/toasts';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Illustration } from '../../common/picture/Illustration';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import { keepScreenOn } from '../../platform/browser/keepScreenOn';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { useLeaveHandler } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import type { firmware } from '../pages';
import { LightRadar } from '../search/LightRadar';
import { shownName } from '../shownName';
import type { FirmwareUpdate } from './FirmwareUpdate';
import { firmwareUpdateOf } from './firmwareUpdateOf';
import type { LightAfterwards } from './lookAfterwards';
import { problemHelp } from './problemHelp';

/** Gives a light its firmware, and tells how far that is, what is in the way, and how the light is. */
export const FirmwarePage = observer(({ controller, ...wish }: PropertiesOf<typeof firmware>) => {
  const update = firmwareUpdateOf(controller);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it begins when the page opens
  useEffect(() => void update.run(wish), [update]);
  // A function, because the warning toast is given the question and not the answer of this
  // drawing: each call reads the current state.
  const isUpdating = () => update.state === 'processing';
  const isRunning = isUpdating();
  // Over the network it is the page that writes.
  useEffect(() => (isRunning ? keepScreenOn() : undefined), [isRunning]);
  // Pages of the light that are still open show what it was like before.
  const leave = () => services.get(NavigatorService).popToHome();
  useLeaveHandler(() => {
    if (isRunning) showWarningToast(messages.firmwareUpdatingDoNotExit, isUpdating);
    else leave();
    // False either way: during an update the page stays, and otherwise `leave` has already done
    // the navigation.
    return false;
  });
  const { title, hint, picture, isFinal } = viewOf(update);
  const goHome = { text: messages.backToHome, onPress: leave };
  // Passes on the properties the page was opened with, so a forced update stays forced at the next
  // attempt.
  const tryAgain = { text: messages.retry, onPress: () => void update.run(wish) };
  // The update counts in percent and the button in parts of one: 45 becomes 0.45.
  return (
    <PageFrame
      title={messages.firmwareUpdate}
      footer={
        <ProgressButton
          label={title}
          state={update.state === 'error' ? 'failed' : update.state}
          progress={update.progress / 100}
          done={goHome}
          failed={isFinal ? goHome : tryAgain}
        />
      }
    >
      <Centerpiece role="status" picture={picture} title={title} hint={hint} />
    </PageFrame>
  );
});

interface UpdateView {
  title: string;
  hint?: string | undefined;
  picture: ReactNode;
  isFinal?: boolean | undefined;
}

/**
 * The order of the checks decides: success first, then a problem, then a light that is away, and
 * only then the stage. A problem is therefore told even if `isAway` is still set.
 */
function viewOf({
  controller,
  state,
  stage,
  progress,
  isAway,
  problem,
  light,
}: FirmwareUpdate): UpdateView {
  const { device } = controller;
  const name = shownName(device);
  if (state === 'done') {
    return {
      title: messages.successful,
      hint: messages.lightHasNewFirmware(name),
      picture: (
        <Illustration name="succeeded" product={familyOf(device.model).picture} width={240} />
      ),
    };
  }
  if (problem) {
    const { hint, ...help } = problemHelp(problem);
    const { heldBy } = device;
    // `heldBy` isn't always an object, and only an object can name the phone that the hint
    // mentions.
    const isInUse = light === 'away' && typeof heldBy === 'object';
    const ofLight = isInUse
      ? messages.deviceInUseHint(heldBy.phone)
      : light && lightTexts[light]?.(name);
    // Either may be missing: `light` can be unset or an outcome without a text. The filter drops
    // the gap, so no stray space is left by `join`.
    const hints = [hint, ofLight];
    return {
      ...help,
      // Whatever was in the way, a light that can't shine gets another chance.
      isFinal: help.isFinal && light !== 'waits',
      hint: hints.filter(Boolean).join(' '),
      picture: <Illustration name={help.isFinal ? 'newVersion' : 'failed'} width={240} />,
    };
  }
  const picture = <LightRadar size={220} model={device.model} />;
  if (isAway) return { title: messages.lightIsAway(name), hint: messages.lightIsAwayHint, picture };
  // Only exactly 99 counts as written; at 98 the title still comes from the stage.
  const isWritten = progress === WRITTEN;
  const title = isWritten ? messages.lightRestarts : messages[stageTexts[stage]];
  return { title, hint: messages.leaveLightOn(name), picture };
}

/** In percent: all is written, and the light has yet to come back. */
const WRITTEN = 99;

/**
 * Stages that share a key share a title, so going from `verify` to `decrypt` changes nothing on
 * the page. `as const` keeps the values as literal keys, with which `messages` can be indexed.
 */
const stageTexts = {
  download: 'downloading',
  verify: 'checking',
  decrypt: 'checking',
  prepare: 'updating',
  write: 'updating',
  done: 'successful',
} as const;

/**
 * Partial, since not each outcome needs a sentence; `viewOf` calls the entry only if there is one.
 */
const lightTexts: Partial<Record<LightAfterwards, (name: string) => string>> = {
  works: (name) => messages.lightWorksAsBefore(name),
  waits: (name) => messages.lightWaitsForFirmware(name),
  away: (name) => messages.lightNotBack(name),
};
