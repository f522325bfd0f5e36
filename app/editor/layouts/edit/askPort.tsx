import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { WheelPicker } from '../../../common/wheel/WheelPicker';
import { nameOfPort } from '../ports';

/** Asks for one of the outputs that have nothing on them yet. */
export const askPort = (title: string, ports: readonly number[]) =>
  showValueSheet<number>({
    title,
    initialValue: ports[0] as number,
    content: (port, onChange) => (
      <WheelPicker
        label={title}
        values={ports}
        value={port}
        onChange={onChange}
        textOf={nameOfPort}
      />
    ),
  });
