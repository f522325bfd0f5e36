import { expect, it, vi } from 'vitest';
import { toBase64 } from '../../../base/base64';
import type { CloudClient } from '../../../cloud/CloudClient';
import type { CloudResponse } from '../../../cloud/CloudResponse';
import { lanMagic } from '../../protocol';
import { lanModel } from '../../session/sessionFixture';
import { Connection } from '../Connection';
import { createCodec } from '../createCodec';
import { RelayTransport } from './RelayTransport';

const SUCCESS = toBase64(Uint8Array.from([...lanMagic, 146, 0, 0, 0, 0, 1, 7]));

async function relay(response: CloudResponse<string>) {
  const asked: object[] = [];
  const cloud = {
    config: { address: 'cloud' },
    askAsUser: async ({ url, body }: { url: string; body: object }) => {
      asked.push({ url, ...body });
      return response;
    },
  } as unknown as CloudClient;
  const dismiss = vi.fn();
  const notices = {
    showProgress: () => ({ dismiss }),
    showError: vi.fn(),
    leaveDevicePages: vi.fn(),
  };
  const transport = new RelayTransport(cloud, notices, '514D004E');
  await transport.open();
  const onClosed = vi.fn();
  transport.onClosed(onClosed);
  const connection = new Connection(transport, createCodec('remote', lanModel(78)));
  const request = connection.request(
    { command: 'getNetworkInfo', code: 146, args: [1], withKey: false },
    { timeoutMs: 50 },
  );
  return { asked, notices, onClosed, dismiss, request };
}

it('the reply comes back with the command', async () => {
  const { asked, request, dismiss } = await relay({ code: 0, payload: SUCCESS });
  expect([...(await request)]).toEqual([7]);
  const stringValue = toBase64(Uint8Array.from([...lanMagic, 146, 0, 0, 0, 0, 1, 1]));
  expect(asked).toEqual([
    { url: 'cloud/user/device/post/raw', deviceCode: '514D004E', stringValue, mapValue: null },
  ]);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

it.each<[string, CloudResponse<string>, string, string[]]>([
  ['nothing', { code: 0 }, 'TimeoutException', []],
  ['an unreadable reply', { code: 0, payload: '*' }, 'base64 decode error', []],
  ['no answer', { code: -1 }, 'That didn’t work', []],
  ['that it is out of reach', { code: 10006, desc: 'away' }, 'away', ['leave', 'show', 'close']],
  ['a refusal', { code: 10007, desc: 'busy' }, 'busy', ['show']],
  ['that it is offline', { code: 10008, desc: 'offline' }, 'offline', ['show', 'close']],
])('whoever asks hears of %s', async (_, response, message, happened) => {
  const { request, notices, onClosed } = await relay(response);
  await expect(request).rejects.toThrow(message);
  const calls = [
    notices.leaveDevicePages.mock.calls.length ? 'leave' : [],
    notices.showError.mock.calls.length ? 'show' : [],
    onClosed.mock.calls.length ? 'close' : [],
  ];
  expect(calls.flat()).toEqual(happened);
});
