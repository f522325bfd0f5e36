/*
 * Measures how quickly a slider on a light's page gets its values to the light, first by single
 * keys and then by a dragging finger. Whatever arrives, at the strip or at the bare relay, puts
 * its time into one shared `arrivals` array. `stepTime` and `drag` empty that array before they
 * begin, so they must run one after the other. Key steps are reported relative to the relay, which
 * shows what browser and network cost by themselves.
 */
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import type { CDPSession, Page } from 'playwright-core';
import { WebSocketServer } from 'ws';
import { openPageOf } from '../tests/openPageOf';
import { touchable } from '../tests/touchable';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const STEPS = 80;
/** More than the light needs between two commands, and than it takes until it is asked for its state. */
const STEP_EVERY_MS = 450;
const DRAG_MS = 4000;
const MOVE_EVERY_MS = 8;

/**
 * What a finger on a light's page does, its picture moving, until it reaches the light; beside it the
 * least that can carry a slider's value to a controller, in the same browser.
 */
export const measureSteps: Measurement = () => {
  const strip = tarnelStrip({ name: 'Strip' });
  const arrivals: number[] = [];
  const lights = async ({ lan }: VirtualHome) => {
    await lan.plugIn(strip);
    return [strip];
  };
  return withApp(
    process.argv[2] ?? '',
    { lights, size: { width: 390, height: 844 } },
    async ({ page }) => {
      await openPageOf(page, strip);
      const slider = page.getByRole('slider', { name: 'Brightness' }).and(touchable(page)).first();
      await slider.focus();
      const { received } = strip;
      // Bound before `push` is replaced, so that the strip still records its commands as usual.
      const keep = received.push.bind(received);
      received.push = (...commands) => {
        // One call with several brightness commands counts as a single arrival.
        if (commands.some(({ command }) => /bright/i.test(String(command))))
          arrivals.push(performance.now());
        return keep(...commands);
      };
      const relay = await openRelay(page, arrivals);
      const session = await page.context().newCDPSession(page);
      const own = { session, times: [] as number[] };
      const least = { session: relay.session, times: [] as number[] };
      // Each follows itself as often as the other, since what went before leaves the processor awake.
      const turns = [own, own, least, least];
      // Makes 160 steps, 80 for each page.
      for (let step = 0; step < 2 * STEPS; step += 1) {
        // Each page gets an up and then a down in its pair of turns, so its value swings about one
        // spot instead of running to the end of the slider.
        const key = step % 2 ? 'ArrowDown' : 'ArrowUp';
        const turn = turns[step % turns.length] ?? own;
        turn.times.push(await stepTime(turn.session, key, arrivals));
      }
      await relay.close();
      return [
        {
          what: "a slider's step on a light's page until its datagram, against a bare relay",
          value: `${ratio(own.times, least.times, 0.5)} (19 of 20: ${ratio(own.times, least.times, 0.95)})`,
          aim: 'at most 1.2 × (2 ×)',
        },
        ...(await drag(page, session, arrivals)),
      ];
    },
  );
};

async function stepTime(session: CDPSession, key: string, arrivals: number[]): Promise<number> {
  // Lets late commands of the step before arrive first. After the array is emptied, they would
  // pass for the answer to this key.
  await pause(STEP_EVERY_MS);
  arrivals.length = 0;
  const startedAt = performance.now();
  const code = { key, code: key, windowsVirtualKeyCode: key === 'ArrowUp' ? 38 : 40 };
  await session.send('Input.dispatchKeyEvent', { type: 'keyDown', ...code });
  await session.send('Input.dispatchKeyEvent', { type: 'keyUp', ...code });
  // Looking only once a millisecond doesn't blur the result, since the arrival itself has noted
  // its time. After a second without any, the step counts as infinitely long and sorts last.
  while (arrivals.length === 0 && performance.now() - startedAt < 1000) await pause(1);
  return (arrivals[0] ?? Number.POSITIVE_INFINITY) - startedAt;
}

/**
 * Of 80 values, 0.95 takes index 75, as 0.95 × 79 is 75.05. An empty list gives 0.
 */
const share = (values: number[], part: number) =>
  values.toSorted((one, other) => one - other)[Math.floor(part * (values.length - 1))] ?? 0;
/**
 * With 12 ms against 10 ms for the relay, this reads "1.20 × 12.0 ms".
 */
const ratio = (own: number[], least: number[], part: number) =>
  `${(share(own, part) / share(least, part)).toFixed(2)} × ${share(own, part).toFixed(1)} ms`;

/** A page with one slider, whose values go as they are into a datagram. */
async function openRelay(app: Page, arrivals: number[]) {
  // Port 0 lets the system choose a free one, which is known only once the socket is listening.
  const controller = createSocket('udp4').bind(0, '127.0.0.1');
  await once(controller, 'listening');
  controller.on('message', () => arrivals.push(performance.now()));
  const out = createSocket('udp4');
  const server = createServer((_, response) => {
    response.setHeader('content-type', 'text/html');
    response.end(`<input type="range"><script>
      const socket = new WebSocket('ws://' + location.host);
      document.querySelector('input').oninput = ({ target }) => socket.send(target.value);
    </script>`);
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
  new WebSocketServer({ server }).on('connection', (socket) =>
    socket.on('message', (data) =>
      out.send(data as Buffer, controller.address().port, '127.0.0.1'),
    ),
  );
  // A context of its own in the same browser, so that both pages are measured under the same
  // conditions.
  const context = await app.context().browser()?.newContext();
  const page = await context?.newPage();
  if (!context || !page) throw new Error('No page for the relay');
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  await page.getByRole('slider').focus();
  return {
    session: await context.newCDPSession(page),
    async close() {
      // Goes first, as it ends the page's WebSocket: closing the server doesn't end connections
      // that are already open.
      await context.close();
      server.close();
      controller.close();
      out.close();
    },
  };
}

/** Drags back and forth, and looks at the packets and at the frames. */
async function drag(page: Page, session: CDPSession, arrivals: number[]) {
  // The box is that of the element around the slider, and `part` counts from its top: 0.5 is the
  // middle, 1 the lower edge.
  const box = await page
    .getByRole('slider', { name: 'Brightness' })
    .and(touchable(page))
    .first()
    .locator('..')
    .boundingBox();
  if (!box) throw new Error('Nothing to drag');
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: box.x + box.width / 2, y: box.y + box.height * part }],
    });
  await pause(STEP_EVERY_MS);
  arrivals.length = 0;
  let stoppedAt = 0;
  const frames = await droppedFrames(page, async () => {
    const startedAt = performance.now();
    await touch('touchStart', 0.5);
    while (performance.now() - startedAt < DRAG_MS) {
      // Moves evenly between two points: 0.5 at the start, where the finger was put down, 1 after
      // 350 ms, 1.5 after 700 ms and 0.5 again after 1400 ms.
      await touch(
        'touchMove',
        0.5 + Math.abs((((performance.now() - startedAt) / 700 + 1) % 2) - 1),
      );
      await pause(MOVE_EVERY_MS);
    }
    stoppedAt = performance.now();
    // The finger rests but stays down, so a last value that arrives now was sent without the
    // finger being lifted.
    await pause(STEP_EVERY_MS);
  });
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // `slice(1)` shifts the index by one, so `arrivals[index]` is the packet before `at`: 100, 185
  // and 270 give 85 and 85.
  const gaps = arrivals.slice(1).map((at, index) => at - (arrivals[index] as number));
  // If the last packet came before the finger stopped, its delay is shown as 0.
  return [
    {
      what: 'between two packets of a finger that moves',
      value: `${share(gaps, 0.5).toFixed(0)} ms (19 of 20: ${share(gaps, 0.95).toFixed(0)} ms)`,
      aim: '80 to 90 ms',
    },
    {
      what: 'the last value after the finger has stopped',
      value: `${Math.max(0, (arrivals.at(-1) ?? Number.NaN) - stoppedAt).toFixed(0)} ms`,
      aim: 'at most 80 ms',
    },
    { what: "dragging on a light's page, frames dropped", value: frames, aim: 'none' },
  ];
}
