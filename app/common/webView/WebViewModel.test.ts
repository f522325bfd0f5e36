/*
 * Checks how a WebViewModel judges a page by the answer to one request: which statuses and headers
 * lead to which state, and which addresses fail before anything is asked. Each case loads once
 * with a fake Http and reads the state; a good page stays at 'loading', as no frame is there to
 * call frameLoaded.
 */
import { expect, it, vi } from 'vitest';
import { WebViewModel } from './WebViewModel';

/**
 * The body speaks of 404 whatever the status is, so a model that judged by the page's words would
 * miss 'loading' for status 200.
 */
const answering = (status: number, headers: Record<string, string> = {}) => ({
  request: vi.fn(async () => ({
    status,
    headers,
    body: new TextEncoder().encode('<title>50 lamps, 404 ideas</title>'),
  })),
});

async function stateAfterLoading(http: ReturnType<typeof answering>) {
  const view = new WebViewModel('https://manuals.example/strip', http);
  await view.load();
  return view.state;
}

it.each([
  [200, {}, 'loading'],
  [404, {}, 'failed'],
  [503, {}, 'failed'],
  [200, { 'X-Frame-Options': 'DENY' }, 'browserOnly'],
  [200, { 'content-security-policy': "default-src *; frame-ancestors 'none'" }, 'browserOnly'],
  [200, { 'content-security-policy': 'frame-ancestors *' }, 'loading'],
] as const)('takes a page with status %i and headers %o as %s', async (status, headers, state) => {
  expect(await stateAfterLoading(answering(status, headers))).toBe(state);
});

it('fails when no answer comes', async () => {
  const http = { request: vi.fn(async () => Promise.reject(new Error('no network'))) };
  expect(await stateAfterLoading(http)).toBe('failed');
});

it.each(['', 'manuals.example', 'javascript:alert(1)', 'file:///etc/passwd', 'data:text/html,hi'])(
  'asks nobody for the address "%s"',
  async (address) => {
    const http = answering(200);
    const view = new WebViewModel(address, http);
    await view.load();
    expect(view.state).toBe('failed');
    expect(http.request).not.toHaveBeenCalled();
  },
);
