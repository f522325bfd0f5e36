/*
 * Shows the Art-Net configuration of one light and lets the user change the channels per universe,
 * the start universe and the number of universes of each output. The page creates a model for the
 * light's controller, and the fetched config is handed down to the tiles. A tile opens a dialog or
 * sheet, and an answer goes back through `model.change`. Where each output begins and ends is
 * derived from the start universe and the counts, so changing the count of one output also moves
 * the outputs after it.
 */
import { observer } from 'mobx-react-lite';
import { PageFrame } from '../../../common/page/PageFrame';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { showPickerSheet } from '../../../common/sheet/showPickerSheet';
import { showTextDialog } from '../../../common/sheet/showTextDialog';
import { FetchedView } from '../../../common/state/FetchedView';
import type { ArtNetConfig } from '../../../device/records/ArtNetConfig';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import type { artNetSettings } from '../pages';
import { ArtNetModel } from './ArtNetModel';
import { askStartUniverse } from './askStartUniverse';
import { OutputTile } from './OutputTile';
import { addressText, MOST_CHANNELS, MOST_UNIVERSES_OF_OUTPUT, outputUniverses } from './universes';

export const ArtNetSettingsPage = ({ light }: PropertiesOf<typeof artNetSettings>) => {
  // Without a controller there is no model, and the page consists of its frame and title alone.
  const model = useModel(
    (lifetime) => light.controller && new ArtNetModel(light.controller, lifetime),
  );
  return (
    <PageFrame title={messages.artNetSettings}>
      {model && (
        <FetchedView of={model.config}>
          {(config) => <Settings model={model} config={config} />}
        </FetchedView>
      )}
    </PageFrame>
  );
};

interface SettingsProps {
  model: ArtNetModel;
  config: ArtNetConfig;
}

/**
 * The output tiles aren't read from the config as such: a start universe of 10 with counts 2, 0
 * and 3 gives 10 to 11, nothing, and 12 to 14.
 */
const Settings = observer(({ model, config }: SettingsProps) => {
  const { startUniverse, channelsPerUniverse } = config;
  return (
    <>
      <SettingsCard>
        <SettingsTile title={messages.protocolVersion} trailing="Art-Net v4" />
        <SettingsTile
          title={messages.channelsPerUniverse}
          trailing={channelsPerUniverse}
          onPress={() => void chooseChannels(model, config)}
        />
        <SettingsTile
          title={messages.startUniverse}
          subtitle={messages.startUniverseHint}
          trailing={messages.universeAt({
            universe: startUniverse,
            address: addressText(startUniverse),
          })}
          onPress={async () => {
            const chosen = await askStartUniverse(startUniverse);
            // Universe 0 is a valid answer, so the test is for `undefined` and not for a falsy
            // value.
            if (chosen !== undefined) await model.change(() => ({ startUniverse: chosen }));
          }}
        />
      </SettingsCard>
      <SettingsCard title={messages.universesOfOutputs}>
        {outputUniverses(config).map((universes, output) => (
          <OutputTile
            // biome-ignore lint/suspicious/noArrayIndexKey: outputs have their places
            key={output}
            output={output}
            universes={universes}
            onPress={() => void chooseCount(model, config, output)}
          />
        ))}
      </SettingsCard>
    </>
  );
});

async function chooseChannels(model: ArtNetModel, { channelsPerUniverse }: ArtNetConfig) {
  const chosen = await showTextDialog({
    title: messages.channelsPerUniverse,
    initialText: String(channelsPerUniverse),
    hint: `1 - ${MOST_CHANNELS}`,
    inputMode: 'numeric',
    // The digits are tested first because `Number` alone would take an empty text as 0 and "1e2"
    // as 100. With the bounds, "1" and "512" pass while "0" and "513" don't; "007" passes and is
    // stored as 7.
    isValid: (text) => /^\d+$/.test(text) && Number(text) >= 1 && Number(text) <= MOST_CHANNELS,
  });
  if (chosen === undefined) return;
  await model.change(() => ({ channelsPerUniverse: Number(chosen) }));
}

/**
 * The numbers 0 to 7. The additional entry makes room for 0, with which an output takes no
 * universe.
 */
const counts = Array.from({ length: MOST_UNIVERSES_OF_OUTPUT + 1 }, (_, count) => count);

async function chooseCount(
  model: ArtNetModel,
  { portUniverseCounts }: ArtNetConfig,
  output: number,
): Promise<void> {
  // Ports are counted from 1 for the user, but `output` is an index from 0. An output without an
  // entry in the config starts at 0 in the picker.
  const chosen = await showPickerSheet({
    title: messages.portNumber(output + 1),
    subtitle: messages.universes,
    values: counts,
    value: portUniverseCounts[output] ?? 0,
  });
  if (chosen !== undefined) {
    // The counts come from the config that is handed to this callback, not from the one with which
    // the sheet was opened. `with` copies the array and leaves the old one as it was: for output
    // 2, choosing 3 turns 1, 1, 1, 1 into 1, 1, 3, 1.
    await model.change((config) => ({
      portUniverseCounts: config.portUniverseCounts.with(output, chosen),
    }));
  }
}
