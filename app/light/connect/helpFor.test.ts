import { expect, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import {
  CloudRefusalException,
  DeviceConnectionException,
  DeviceVerifyException,
  TavikException,
} from '../../device/command/DeviceExceptions';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { home } from '../../device/session/sessionFixture';
import { services } from '../../shell/services';
import { helpFor } from './helpFor';

const causedBy = (cause: Error) => new DeviceConnectionException(String(cause), { cause });

test('one cause has one title, one hint and one next step', async () => {
  let obstacle: 'off' | undefined;
  const scanner = { obstacleTo: () => obstacle } as unknown as DeviceScanner;
  services.register(DeviceScannerService, () => scanner);
  const controller = await home().find(tarnelStrip({ name: 'Shelf' }));
  const help = (cause?: Error) => helpFor(cause, { kind: 'single', controller });

  const gone = help(new DeviceConnectionException());
  expect(gone).toMatchObject({ title: 'Shelf doesn’t answer', next: { text: 'Retry' } });
  expect(help(new DeviceVerifyException()).title).toContain('genuine');
  expect(help(causedBy(new TavikException(3, ''))).title).toBe('Shelf refuses to connect');
  expect(help(causedBy(new CloudRefusalException('Away until Monday'))).hint).toBe(
    'Away until Monday',
  );
  obstacle = 'off';
  expect(help(new DeviceConnectionException()).title).toContain('Wi-Fi');
});
