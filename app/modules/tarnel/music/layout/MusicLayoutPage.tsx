/*
 * Edits the music layout of a light on a page of its own. The fields change a MusicLayoutModel,
 * and the button in the footer, enabled only while that differs from what is stored, saves it and
 * closes the page.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../../../common/button/Button';
import { PageFrame } from '../../../../common/page/PageFrame';
import { messages } from '../../../../l10n/messages';
import { workUndisturbed } from '../../../../light/connect/undisturbed';
import type { PropertiesOf } from '../../../../shell/pages/page';
import { useModel } from '../../../../shell/pages/useModel';
import { usePage } from '../../../../shell/pages/usePage';
import type { musicLayout } from '../../pages';
import { LayoutFields } from './LayoutFields';
import { MusicLayoutModel } from './MusicLayoutModel';

/** How the pixels lie that show music. */
export const MusicLayoutPage = observer(({ light }: PropertiesOf<typeof musicLayout>) => {
  const page = usePage();
  // The empty list makes this run when the page appears, not at each rendering.
  useEffect(workUndisturbed, []);
  const model = useModel(() => new MusicLayoutModel(light));
  const save = async () => {
    // When saving fails, the page stays open with the choices still in the model.
    if (await model.save()) page.close();
  };
  return (
    <PageFrame
      title={messages.musicLayout}
      explanation={messages.configureMusicEffectLightType}
      footer={
        <Button isDisabled={!model.hasChanges} onPress={() => void save()}>
          {messages.save}
        </Button>
      }
    >
      <LayoutFields model={model} />
    </PageFrame>
  );
});
