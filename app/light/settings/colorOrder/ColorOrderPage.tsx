/*
 * Wraps the wiring test in a page of its own, with a title that depends on whether places or
 * colors are asked for, and closes that page once the order is saved.
 */
import { useEffect, useRef } from 'react';
import { logDebug } from '../../../base/log';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import type { colorOrder } from '../../pages';
import { ColorOrderView } from './ColorOrderView';
import { wiringOf } from './wiringOf';

export const ColorOrderPage = ({ light }: PropertiesOf<typeof colorOrder>) => {
  const page = usePage();
  const isDone = useRef(false);
  useEffect(
    () => () => logDebug('ColorOrderPage', `colorCalibration result => ${isDone.current}`),
    [],
  );
  const isWhite = wiringOf(light).shows === 'places';
  return (
    <ColorOrderView
      title={isWhite ? messages.channelCorrection : messages.correctTheColorOfTheLight}
      light={light}
      onDone={() => {
        // Set before the page closes, since the cleanup above logs this value when the component
        // goes away.
        isDone.current = true;
        page.close();
      }}
    />
  );
};
