import { IconButton } from '../../../common/button/IconButton';
import { CheckIcon, CloseIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { effectsTab } from '../../../light/effects/effectsTab';
import { LightPage } from '../../../light/frame/LightPage';
import { colorTab } from '../../../light/solid/colorTab';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import type { ChannelControlProps } from '../pages';
import { TriggerPreview } from './TriggerPreview';

const tabs = [effectsTab, colorTab];

/** Sets what the channels show at a signal. They show it while it is set, until it is saved or left as it was. */
export const TriggerLight = ({ light, name }: ChannelControlProps) => {
  const page = usePage();
  const preview = useModel((lifetime) => {
    const started = new TriggerPreview(light);
    lifetime.add(() => started.end());
    return started;
  });
  return (
    <LightPage
      light={light}
      tabs={tabs}
      title={name}
      leading={
        // What was tried out isn't kept.
        <IconButton label={messages.close} onPress={() => page.close()}>
          <CloseIcon />
        </IconButton>
      }
      actions={
        <IconButton
          label={messages.save}
          onPress={async () => {
            if (await preview.save()) page.close();
          }}
        >
          <CheckIcon />
        </IconButton>
      }
      hasNoPower
    />
  );
};
