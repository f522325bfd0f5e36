/*
 * Brings an effect to a panel, as a recorded scene or as a document kept there, depending on
 * `controller.family.drawings`. `sendEffect` first turns down effects that show nothing; then
 * `record` or `keep` prepares the transfer and runs it through `send`, which ends the live picture
 * and shows the progress. Errors with a known reason get their words in `worded`. Giving up
 * arrives as `signal`, which the progress callbacks check.
 */
import { cutText } from '../../base/cutText';
import { logError } from '../../base/log';
import { WordedException } from '../../base/WordedException';
import { showBriefToast, showWarningToast } from '../../common/notice/toasts';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { type Busy, withBusy } from '../../common/waiting/withBusy';
import type { DeviceController } from '../../device/session/DeviceController';
import { appLocale } from '../../l10n/appLocale';
import { messages, type TextKey } from '../../l10n/messages';
import { drawnBeside } from '../../light/picture/panel/drawnBeside';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { showsAnything } from '../../panel/documents/showsAnything';
import { frameCountOf } from '../../panel/engines/rendererOf';
import { favoriteDocumentsIn } from '../../panel/library/FavoriteDocuments';
import { framesOnMatrix, keepOnMatrix, NotKeptException } from '../../panel/output/keepOnMatrix';
import { inTurn } from '../../panel/output/recordingTurn';
import {
  checkRecording,
  LONGEST_RECORDING_NAME,
  RecordingException,
  recordedFrames,
  recordingKb,
  recordScene,
} from '../../panel/output/recordScene';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import type { PanelTarget } from '../PanelTarget';
import { nameOfEffect } from './nameOfEffect';

type Reason = RecordingException['reason'] | NotKeptException['reason'];

/**
 * `frameCount` is left out because its text needs a number, which `worded` fills in. For each
 * other reason the compiler demands a text.
 */
const reasons: Readonly<Record<Exclude<Reason, 'frameCount'>, TextKey>> = {
  tooLong: 'tooLongToRecord',
  noSpace: 'notEnoughStorageToRecordScene',
  noLeds: 'layoutHasNoLeds',
  tooMany: 'allScenesUsed',
  noPanel: 'setupLedPanelSizeAndLayout',
  nothingShown: 'canvasIsEmpty',
};

/** Says in words why a light can't take an effect. */
async function worded<Result>(work: () => Promise<Result>): Promise<Result> {
  try {
    // The `await` matters: if the bare promise were returned, its rejection would get past the
    // `catch`.
    return await work();
  } catch (error) {
    // Has to come before the table, where `tooMany` speaks of scenes. That fits a recording, but
    // not an effect kept among the favorites.
    if (error instanceof NotKeptException && error.reason === 'tooMany') {
      throw new WordedException(error.message, messages.favoriteEffectsLimit);
    }
    const isKnown = error instanceof RecordingException || error instanceof NotKeptException;
    // Anything else goes on unchanged, including what `throwIfAborted` throws when the user gives
    // up.
    if (!isKnown) throw error;
    const { reason } = error;
    const words =
      reason === 'frameCount'
        ? messages.frameCountLimits(framesOnMatrix)
        : messages[reasons[reason]];
    throw new WordedException(error.message, words);
  }
}

/** "1.5 MB", as the user writes numbers. */
export function sizeText(kb: number): string {
  // The unit changes at 1024: 1023 stays in KB, 1024 becomes "1 MB", and 1100 becomes "1.07 MB" in
  // English, as at most two decimals are kept.
  const isLarge = kb >= 1024;
  const amount = new Intl.NumberFormat(appLocale.tag, { maximumFractionDigits: 2 });
  return `${amount.format(isLarge ? kb / 1024 : kb)} ${isLarge ? 'MB' : 'KB'}`;
}

/**
 * The panel plays the effect by itself from now on, also without the phone. Gives what it is called there,
 * or nothing if the panel hasn't got it.
 */
export async function sendEffect(
  document: EffectDocument,
  panel: PanelTarget,
): Promise<string | undefined> {
  const { controller } = panel.light;
  if (!controller) return undefined;
  const isRecorded = controller.family.drawings === 'frames';
  // Checked before anything starts, so an empty effect doesn't interrupt what the panel shows
  // live.
  if (!showsAnything(document)) {
    tellWhatLacks(document, isRecorded);
    return undefined;
  }
  if (isRecorded) return record(document, panel, controller);
  return (await keep(document, panel, controller)) ? nameOfEffect(document) : undefined;
}

/**
 * The frame limit concerns documents kept on the panel. Where the effect would be recorded,
 * `multiframeGraffiti` gets the general notice about an empty canvas instead.
 */
function tellWhatLacks({ category }: EffectDocument, isRecorded: boolean): void {
  if (category === 'text') showWarningToast(messages.textContentCannotBeBlank);
  else if (category === 'multiframeGraffiti' && !isRecorded) {
    showWarningToast(messages.frameCountLimits(framesOnMatrix));
  } else showBriefToast(messages.canvasIsEmpty);
}

async function record(
  document: EffectDocument,
  panel: PanelTarget,
  controller: DeviceController,
): Promise<string | undefined> {
  const { layout } = panel;
  // Worked out once for the check, the size in the hint and the recording itself, so that all
  // three speak of the same number.
  const frameCount = recordedFrames(frameCountOf(document, layout));
  // Runs before the dialog opens, so that nobody thinks of a name for a scene that the light can't
  // take.
  const { done: isPossible } = await withBusy(() =>
    worded(() => checkRecording(controller, { diagram: layout, frameCount })),
  );
  if (!isPossible) return undefined;
  const size = sizeText(recordingKb(layout, frameCount));
  const renderer = drawnBeside(document, layout, 'recorded');
  const outcome = { success: messages.recordedScene, failure: messages.recordFailed };
  return showTextDialog({
    title: messages.recordScene,
    placeholder: messages.sceneName,
    initialText: cutText(nameOfEffect(document), LONGEST_RECORDING_NAME),
    hint: messages.recordingSize({ frames: frameCount, size }),
    maxLength: LONGEST_RECORDING_NAME,
    confirmText: messages.record,
    // The sheet stays open until the light has everything: people who have to try again needn't think of a name once
    // more.
    take: (name) =>
      send(panel, outcome, ({ signal, tell }) =>
        inTurn(controller, services.get(PlatformService).locks, signal, () =>
          recordScene(controller, { name, diagram: layout, renderer, frameCount }, (frame) => {
            // Ends the recording: there is no next frame.
            signal.throwIfAborted();
            // Frame 30 of 120 is reported as 0.25 with the text "30 / 120".
            tell(frame / frameCount, `${frame} / ${frameCount}`);
          }),
        ).catch((error) => {
          const trace = error instanceof Error ? error.stack : '';
          // People who help others look for these words.
          if (!signal.aborted) logError('sendEffect', `录制失败：${error}\n${trace}`);
          // Logging doesn't settle the error: it has to go on, so that `worded` in `send` can put
          // it into words.
          throw error;
        }),
      ),
  });
}

async function keep(
  document: EffectDocument,
  panel: PanelTarget,
  controller: DeviceController,
): Promise<boolean> {
  const documents = favoriteDocumentsIn(
    services.get(PlatformService).files,
    controller.device.code,
  );
  const outcome = {
    success: messages.addedToFavoriteEffects,
    failure: messages.cannotBeAddedToFavorites,
  };
  return send(panel, outcome, ({ signal, tell }) =>
    keepOnMatrix(controller, document, documents, (sent, total) => {
      // Throwing out of the progress callback is how giving up reaches the transfer. It comes
      // before `tell`, so no further progress is reported after that.
      signal.throwIfAborted();
      tell(sent / total);
    }),
  );
}

/** The light takes nothing else meanwhile, and plays afterwards what it has got. Gives whether it has. */
async function send(
  panel: PanelTarget,
  outcome: { success: string; failure: string },
  work: (busy: Busy) => Promise<unknown>,
): Promise<boolean> {
  // Read before `setLive(false)` below, since the end of this function needs to know whether the
  // panel was live at the start.
  const { isLive, followsChanges } = panel;
  const { done } = await withBusy(
    async (busy) => {
      // What the panel is still shown may take a moment to end.
      await panel.setLive(false);
      // `worded` works inside `withBusy`, so an error with a known reason already has its words
      // when it gets there.
      await worded(() => work(busy));
    },
    { text: messages.recording, ...outcome, canGiveUp: true },
  );
  // After a failure the live picture is resumed only if it was on before. In the other cases, a
  // success or a panel that wasn't live, `showNews` is called if the target follows changes.
  if (!done && isLive) await panel.setLive(true);
  else if (followsChanges) panel.showNews();
  return done;
}
