/*
 * Checks how a cloud reply travels through `RelayTransport` and a real `Connection` back to
 * whoever made the request. A helper opens the transport on a cloud with one fixed response and
 * starts a single request; the tests then compare its outcome with the recorded posts, refusals
 * and closings.
 */
import { expect, it, vi } from 'vitest';
import { toBase64 } from '../../../base/base64';
import type { CloudClient } from '../../../cloud/CloudClient';
import type { CloudResponse } from '../../../cloud/CloudResponse';
import { lanMagic } from '../../protocol';
import { lanModel } from '../../session/sessionFixture';
import { Connection } from '../Connection';
import { createCodec } from '../createCodec';
import { RelayTransport } from './RelayTransport';

/**
 * Carries the request's code, 146, and ends in the 7 that the request is expected to resolve with.
 */
const SUCCESS = toBase64(Uint8Array.from([...lanMagic, 146, 0, 0, 0, 0, 1, 7]));

async function relay(response: CloudResponse<string>) {
  const asked: object[] = [];
  // `RelayTransport` uses just these two members of the cloud, which is why the cast is enough.
  const cloud = {
    config: { productAddress: 'cloud' },
    askAsUser: async ({ url, body }: { url: string; body: object }) => {
      asked.push({ url, ...body });
      return response;
    },
  } as unknown as CloudClient;
  const dismiss = vi.fn();
  const onRefused = vi.fn();
  const events = { onWaiting: () => dismiss, onRefused };
  const transport = new RelayTransport(cloud, events, '514D004E');
  await transport.open();
  const onClosed = vi.fn();
  transport.onClosed(onClosed);
  const connection = new Connection(transport, createCodec('remote', lanModel(78)));
  const request = connection.request(
    { command: 'getNetworkInfo', code: 146, args: [1], withKey: false },
    { timeoutMs: 50 },
  );
  // The request is still pending here. Wrapped in an object it isn't awaited by `relay`, so a
  // rejection reaches the test that expects it.
  return { asked, onRefused, onClosed, dismiss, request };
}

it('the reply comes back with the command', async () => {
  const { asked, request, dismiss } = await relay({ code: 0, payload: SUCCESS });
  expect([...(await request)]).toEqual([7]);
  const stringValue = toBase64(Uint8Array.from([...lanMagic, 146, 0, 0, 0, 0, 1, 1]));
  expect(asked).toEqual([
    { url: 'cloud/user/device/post/raw', deviceCode: '514D004E', stringValue, mapValue: null },
  ]);
  // The waiting notice has to end exactly once, when the post is over.
  expect(dismiss).toHaveBeenCalledTimes(1);
});

// The last column lists the arguments of `onRefused`, then 'close' if the link ended. Code 10007
// refuses but leaves the link open, whereas 10006 and 10008 end it.
it.each<[string, CloudResponse<string>, string, unknown[]]>([
  ['nothing', { code: 0 }, 'TimeoutException', []],
  ['an unreadable reply', { code: 0, payload: '*' }, 'base64 decode error', []],
  ['no answer', { code: -1 }, '', []],
  ['that it is out of reach', { code: 10006, desc: 'away' }, 'away', ['away', true, 'close']],
  ['a refusal', { code: 10007, desc: 'busy' }, 'busy', ['busy', false]],
  ['that it is offline', { code: 10008, desc: 'offline' }, 'offline', ['offline', false, 'close']],
])('whoever asks hears of %s', async (_, response, message, happened) => {
  const { request, onRefused, onClosed } = await relay(response);
  await expect(request).rejects.toThrow(message);
  // An empty array vanishes in `flat`, so a link that stays open adds nothing to the list.
  const calls = [...onRefused.mock.calls, onClosed.mock.calls.length ? 'close' : []];
  expect(calls.flat()).toEqual(happened);
});
