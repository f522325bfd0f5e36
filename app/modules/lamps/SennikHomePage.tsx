/*
 * Puts together the home page of lamps and light bars from one shared page and the parts that fit
 * the model. The family decides on the picture, wall lights get counters for what hangs on them,
 * and a family with an automatic effect gets a button for it. While that effect plays, a notice
 * with a way out is handed over as the light's own mode.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { AutoIcon } from '../../common/icon/icons';
import { EmptyState } from '../../common/state/StateView';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/messages';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightActions } from '../../light/frame/LightActions';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { colorTab } from '../../light/solid/colorTab';
import { BarPicture } from './BarPicture';
import { ChainCounters } from './ChainCounters';
import { lampSettings } from './pages';
import styles from './SennikHomePage.module.css';
import { useBacklight } from './useBacklight';
import { hasWallLights } from './wallLightChain';

const tabs = [colorTab, effectsTab, musicTab];
/** Of lights that most people buy for their music. */
const tabsOfBars = [musicTab, effectsTab, colorTab];

/**
 * An optional part is spread in only if it applies, so its property is absent otherwise, not
 * undefined or false. Being an observer, the component takes the own mode in and out as the
 * light's state changes.
 */
export const SennikHomePage = observer(({ light }: DevicePageProps) => {
  // Undefined for a family without an automatic effect: then neither the button nor the own mode
  // appears.
  const backlight = useBacklight(light);
  return (
    <LightPage
      light={light}
      tabs={light.model.homeUri === '/light_bar' ? tabsOfBars : tabs}
      actions={
        <>
          {backlight && (
            <IconButton
              label={messages.autoBacklight}
              aria-pressed={backlight.isOn}
              className={styles.auto}
              onPress={backlight.toggle}
            >
              <AutoIcon />
            </IconButton>
          )}
          <LightActions light={light} settings={lampSettings} />
        </>
      }
      {...(hasWallLights(light) && { partChoice: <ChainCounters light={light} /> })}
      {...(familyOf(light.model).picture !== 'strip' && { picture: <BarPicture light={light} /> })}
      {...(backlight?.isOn && {
        // No tab has what the light does now, and none of their controls would change it.
        ownMode: {
          leave: backlight.toggle,
          content: (
            <EmptyState
              icon={AutoIcon}
              title={messages.autoBacklight}
              action={
                <Button kind="secondary" isCompact onPress={backlight.toggle}>
                  {messages.switchToAppControlMode}
                </Button>
              }
            />
          ),
        },
      })}
    />
  );
});
