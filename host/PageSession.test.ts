import { expect, test } from 'vitest';
import type { HostCalls } from '../app/platform/host/protocol';
import { Rpc } from '../app/platform/host/Rpc';
import { testPlatform } from '../tests/testPlatform';
import { PageSession } from './PageSession';

test('a socket that opens while its page goes away is closed again', async () => {
  const outside = testPlatform();
  let open: () => void = () => undefined;
  const isAllowed = new Promise<void>((resolve) => {
    open = resolve;
  });
  const network = {
    info: () => outside.network.info(),
    openUdp: (options: object) => isAllowed.then(() => outside.network.openUdp(options)),
  };
  const page: Rpc<HostCalls> = new Rpc(
    (message) => session.receive(message),
    () => () => undefined,
  );
  const session = new PageSession({ ...outside, network, problems: [] }, (message) =>
    page.receive(message),
  );

  page.call('openUdp', { port: 6000 }).catch(() => undefined);
  await session.end();
  open();
  // The next page needs the port.
  await expect.poll(() => outside.network.openUdp({ port: 6000 })).toBeDefined();
});
