/*
 * Puts a test page into a frame that has the light's title and a button to refresh. The button
 * works on the one controller that speakerOf picks, and the frame stays busy until its
 * configuration is read.
 */
import type { ReactNode } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { RefreshIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { LightTitle } from '../../light/frame/LightTitle';
import { useConnection } from '../../light/frame/useConnection';
import type { Light } from '../../light/Light';
import { speakerOf } from './speakerOf';

export interface TestFrameProps {
  light: Light;
  children: ReactNode;
}

/** Reads the light anew when asked to, so that testers see what it has made of their commands. */
export const TestFrame = ({ light, children }: TestFrameProps) => {
  useConnection(light);
  // Of a group only the shown member is read again. Where there is none, the button is left out.
  const speaker = speakerOf(light);
  return (
    <PageFrame
      title={<LightTitle light={light} />}
      actions={
        speaker && (
          <IconButton
            label={messages.refresh}
            onPress={() => void withBusy(() => speaker.readConfiguration())}
          >
            <RefreshIcon />
          </IconButton>
        )
      }
    >
      {children}
    </PageFrame>
  );
};
