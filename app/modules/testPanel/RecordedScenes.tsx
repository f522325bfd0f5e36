/*
 * Asks one controller of the light for its recorded scenes and shows them as tiles, or an empty
 * state if there are none. The question goes to the speaker alone, while a pressed tile sends its
 * scene's id through the light. Models whose family has no drawings aren't asked at all and get
 * the empty state without a hint.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PlayIcon } from '../../common/icon/icons';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { Fetched } from '../../common/state/Fetched';
import { FetchedView } from '../../common/state/FetchedView';
import { EmptyState } from '../../common/state/StateView';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import type { Light } from '../../light/Light';
import { speakerOf } from './speakerOf';

/** What was recorded into a light, as it tells. A tap has the light, or all of a group, play it. */
export const RecordedScenes = observer(({ light }: { light: Light }) => {
  const canRecord = familyOf(light.model).drawings !== undefined;
  // Kept in state so that every render hands the same request to the view. Made in the body, it
  // would be a new one each time.
  const [scenes] = useState(() => {
    // The others don't know the question.
    const speaker = canRecord ? speakerOf(light) : undefined;
    // Without a speaker the optional call gives undefined, which becomes an empty list: the page
    // then says that there is no scene.
    return new Fetched(async () => (await speaker?.operations.getRecSceneList()) ?? []);
  });
  return (
    <FetchedView of={scenes}>
      {(all) =>
        all.length === 0 ? (
          <EmptyState title={messages.noScene} hint={canRecord && messages.noSceneHint} />
        ) : (
          <SettingsCard>
            {all.map(({ id, name, frameCount, frameRate, pixelCounts }) => (
              <SettingsTile
                key={id}
                icon={PlayIcon}
                title={`${id} ${name}`}
                subtitle={`${frameCount} × ${frameRate}/s, ${pixelCounts.join(' + ')} px`}
                onPress={() => void light.change((device) => device.setLfxMode('recScene', id))}
              />
            ))}
          </SettingsCard>
        )
      }
    </FetchedView>
  );
});
