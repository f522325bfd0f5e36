/*
 * Lists the outputs of a light with the order of each, and changes them one at a time. A press on
 * a tile leads to chooseOrder, where the user either picks an order on a wheel, which is sent from
 * here, or goes to the wiring test, which does its own saving for that output.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { ColorOrderIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { MarkedText } from '../../../common/text/MarkedText';
import { WheelPicker } from '../../../common/wheel/WheelPicker';
import {
  type ColorChannelOrder,
  colorChannelOrders,
  colorChannelTypeOf,
} from '../../../device/records/ColorChannelOrder';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { colorOrder, type outputOrders } from '../../pages';
import { orderText } from './colorOrderRow';
import styles from './OutputOrdersPage.module.css';
import { orderOf, outputsOf } from './orderOf';
import { showEffect } from './showEffect';

/**
 * The wheel offers only orders of type rgb. They don't depend on the light, so the list is made
 * once.
 */
const orders = colorChannelOrders.filter((order) => colorChannelTypeOf(order) === 'rgb');

/** For controllers with several outputs: what hangs on each may be wired in another way. */
export const OutputOrdersPage = observer(({ light }: PropertiesOf<typeof outputOrders>) => (
  <PageFrame title={messages.setPortColorOrder}>
    <SettingsCard>
      {outputsOf(light).map((output, index) => (
        <SettingsTile
          key={output.target.at?.ports}
          icon={ColorOrderIcon}
          title={messages.portNumber(index + 1)}
          trailing={orderText(output)}
          onPress={() => void chooseOrder(output, messages.portNumber(index + 1))}
        />
      ))}
    </SettingsCard>
  </PageFrame>
));

/** People who don't know the order find it by looking at the light. */
async function chooseOrder(output: Light, title: string): Promise<void> {
  const current = orderOf(output);
  // Refers to the sheet before it is declared. That works because this runs on a press, when the
  // sheet has long been assigned.
  const calibrate = () => {
    sheet.close();
    // The test gets the output instead of the whole light. Since its target has a place, outputsOf
    // gives back just this output, and the others keep their order.
    void services.get(NavigatorService).open(colorOrder, { light: output });
  };
  const sheet = showValueSheet<ColorChannelOrder>({
    title: messages.changeRgbSequence,
    subtitle: title,
    initialValue: current,
    content: (value, onChange) => (
      <>
        <WheelPicker
          label={messages.colorChannelOrder}
          values={orders}
          value={value}
          onChange={onChange}
          textOf={(order) => order.toUpperCase()}
        />
        <p className={styles.hint}>
          <MarkedText text={messages.rgbSequenceUnsureHint}>
            {(part) => (
              <Button kind="plain" isCompact onPress={calibrate}>
                {part}
              </Button>
            )}
          </MarkedText>
        </p>
      </>
    ),
  });
  const order = await sheet;
  // Nothing is sent if no order comes back, or if it is the one that was set when the sheet
  // opened.
  if (order === undefined || order === current) return;
  // Mode, loop and play state are read here, before the change begins, so what is sent along with
  // the order is what the light was showing until now.
  const goOn = showEffect(output.state);
  await output.change((device) =>
    Promise.all([device.setLedColorChannelOrder(order), goOn(device)]),
  );
}
