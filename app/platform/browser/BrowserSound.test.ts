/*
 * Opens microphones on a fake audio graph and checks that closing, failing and interruptions leave
 * the right things running. The fake graphs enter themselves in a static set when they are made
 * and leave it when closed, so its size tells how many are still open. Before each test the set is
 * emptied and the browser's globals are replaced, because the sound looks them up only when it
 * needs them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MicrophoneException } from '../Sound';
import { BrowserSound } from './BrowserSound';

class Graph extends EventTarget {
  static readonly open = new Set<Graph>();
  static isFitting = true;
  state = 'running';

  constructor() {
    super();
    Graph.open.add(this);
  }

  createMediaStreamSource() {
    if (!Graph.isFitting) throw new Error('Another sample rate');
    return { context: this, connect: vi.fn(), disconnect: vi.fn() };
  }

  /**
   * The state changes before the promise is returned, so a test can check it right after
   * dispatching an event.
   */
  async resume() {
    this.state = 'running';
  }

  async close() {
    Graph.open.delete(this);
  }
}

class Track extends EventTarget {
  isOpen = true;

  stop() {
    this.isOpen = false;
  }
}

const events = { onSpectrum: vi.fn(), onLost: vi.fn() };
let track: Track;

beforeEach(() => {
  track = new Track();
  Graph.open.clear();
  Graph.isFitting = true;
  const getUserMedia = async () => ({ getTracks: () => [track] });
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
  // Without a `visibilityState` of "visible", no wake lock is requested, so the navigator above
  // needs none.
  vi.stubGlobal('document', new EventTarget());
  vi.stubGlobal('AudioContext', Graph);
  // An empty class suffices as long as the microphone closes before the first 10 ms tick, which
  // would call `getByteFrequencyData`.
  vi.stubGlobal('AnalyserNode', class {});
});

test('a microphone that is allowed after its page was left leaves nothing open', async () => {
  const sound = new BrowserSound();
  const opening = sound.openMicrophone(events);
  // The permission is still pending here, so this finds nothing to close; the graph is made
  // afterwards, and closing the last microphone has to end it.
  sound.close();
  (await opening).close();
  expect([track.isOpen, Graph.open.size]).toEqual([false, 0]);
});

test('a microphone that can’t be heard is let go, and the next try begins anew', async () => {
  const sound = new BrowserSound();
  Graph.isFitting = false;
  await expect(sound.openMicrophone(events)).rejects.toThrow(MicrophoneException);
  expect([track.isOpen, Graph.open.size]).toEqual([false, 0]);
  Graph.isFitting = true;
  // The failed try dropped its graph, so this one has to make another. The track is the same
  // stopped one, which is why only graphs are counted.
  const microphone = await sound.openMicrophone(events);
  expect(Graph.open.size).toBe(1);
  microphone.close();
});

test('after a call, the sound goes on', async () => {
  const microphone = await new BrowserSound().openMicrophone(events);
  const [graph] = Graph.open;
  for (const [state, target, event] of [
    ['suspended', graph, 'statechange'],
    ['interrupted', document, 'pointerup'],
  ] as const) {
    Object.assign(graph as Graph, { state });
    target?.dispatchEvent(new Event(event));
    expect(graph?.state).toBe('running');
  }
  microphone.close();
});
