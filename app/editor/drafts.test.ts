// @vitest-environment happy-dom
import { act } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { MemoryFiles } from '../../tests/testPlatform';
import { loadModalBox } from '../common/overlay/loadModalBox';
import { Lifetime } from '../shell/Lifetime';
import { EditHistory } from './EditHistory';
import { keepDraft } from './keepDraft';
import { offerDraft } from './offerDraft';

// React expects this flag where updates are wrapped in act, as pass and press do below.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

beforeEach(() => {
  vi.useFakeTimers();
  // A function returned from beforeEach runs after the test, so the real clock is back before the
  // next one.
  return () => vi.useRealTimers();
});

/**
 * Sets up a history whose document is a plain string, with its draft kept as text-1. With takesMs
 * above 0 there is also an encodeBeside, which hands over its bytes only after that time.
 */
function editor(files: MemoryFiles, text = '', isSaved = true, takesMs = 0) {
  const lifetime = new Lifetime();
  let document = text;
  const history = new EditHistory<string>(
    (next) => {
      // The history gets the former document back, so that it has something to return to on undo.
      const before = document;
      document = next;
      return before;
    },
    { isSaved },
  );
  const names = { draft: 'text-1' };
  const encode = () => new TextEncoder().encode(document);
  const encodeBeside = async () => {
    // Encoded before the wait: what is edited meanwhile is missing from these bytes, which is the
    // case the test of the long draft needs.
    const encoded = encode();
    await new Promise((resolve) => setTimeout(resolve, takesMs));
    return encoded;
  };
  keepDraft(lifetime, {
    files,
    // Reads names with each call, so a test can rename the draft while the editor is open.
    name: () => names.draft,
    history,
    encode,
    ...(takesMs > 0 && { encodeBeside }),
  });
  return { history, names, close: () => lifetime.end() };
}

const textIn = (files: MemoryFiles) =>
  [...files.stored.values()].map((bytes) => new TextDecoder().decode(bytes));

/**
 * The async variant also lets promises settle between the timers, so even pass(0) moves pending
 * work on.
 */
const pass = (ms: number) => act(async () => vi.advanceTimersByTimeAsync(ms));

function show(state: DocumentVisibilityState): void {
  // The getter has to be replaced before the event is sent, because listeners read the state from
  // the document.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  document.dispatchEvent(new Event('visibilitychange'));
}

test('what is edited is kept soon, and at once when the page is hidden or closes', async () => {
  const files = new MemoryFiles();
  const { history, close } = editor(files);
  history.do('a');
  history.do('ab');
  expect(textIn(files)).toEqual([]);
  await pass(1000);
  expect(textIn(files)).toEqual(['ab']);

  history.do('abc');
  show('hidden');
  expect(textIn(files)).toEqual(['abc']);
  show('visible');
  history.do('abcd');
  window.dispatchEvent(new Event('beforeunload'));
  expect(textIn(files)).toEqual(['abcd']);
  history.do('abcde');
  close();
  expect(textIn(files)).toEqual(['abcde']);
});

test('what is changed while a long draft is written beside the page is kept, too', async () => {
  const files = new MemoryFiles();
  const { history, close } = editor(files, '', true, 500);
  history.do('a');
  await pass(1500);
  expect(textIn(files)).toEqual(['a']);
  history.do('ab');
  await pass(1200);
  // If writing begins 1000 ms after an edit, the 500 ms of encoding 'ab' are still running at 1200
  // ms. At 1500 ms 'abc' has to be stored, not the 'ab' that was encoded.
  history.do('abc');
  await pass(300);
  expect(textIn(files)).toEqual(['abc']);
  history.do('abcd');
  await pass(1200);
  close();
  expect(textIn(files)).toEqual(['abcd']);
  // Gives an encoding that was still running at the close time to end: it must not change what is
  // stored.
  await pass(1000);
  expect(textIn(files)).toEqual(['abcd']);
});

test('a new document that was saved leaves no draft to the next new one', async () => {
  const files = new MemoryFiles();
  const { history, names } = editor(files);
  history.do('a');
  await pass(1000);
  // The name changes before the history is given up, so the draft has to vanish from the path it
  // was written to, not from the new one.
  names.draft = 'text-7';
  history.giveUp();
  await pass(0);
  expect(textIn(files)).toEqual([]);
  history.do('ab');
  await pass(1000);
  expect([...files.stored.keys()]).toEqual(['drafts/text-7']);
});

test('nothing is kept of what is saved, undone or given up', async () => {
  const files = new MemoryFiles();
  const { history, close } = editor(files);
  const ends = [
    () => history.save(async () => undefined),
    async () => history.undo(),
    async () => history.giveUp(),
  ];
  // All three ends run on the same editor, so each must also leave it able to keep the next edit.
  for (const end of ends) {
    history.do('a');
    await pass(1000);
    expect(textIn(files)).toEqual(['a']);
    await end();
    expect(textIn(files)).toEqual([]);
  }
  // Closing writes what has changed, as the first test shows. Here it must find nothing to write.
  close();
  expect(textIn(files)).toEqual([]);
});

test('a draft that could not be written gets another try', async () => {
  const files = new MemoryFiles();
  // Only the first write fails. Later ones reach the files as usual.
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('The host is away'));
  editor(files).history.do('a');
  await pass(1000);
  expect(textIn(files)).toEqual([]);
  await pass(1000);
  expect(textIn(files)).toEqual(['a']);
});

test('a draft is offered until the user has answered', async () => {
  await loadModalBox();
  const files = new MemoryFiles();
  const open = async () => {
    const opened = offerDraft(files, 'text-1', (text) => {
      if (text === '') throw new Error('empty');
      return text;
    });
    await pass(0);
    // Wrapped in an object, because an async function that returned the promise itself would wait
    // for it, and it may settle only after a button was pressed.
    return { opened };
  };
  const press = async (name: string) => {
    const buttons = [...document.querySelectorAll<HTMLElement>('[role=alertdialog] button')];
    act(() => buttons.find(({ textContent }) => textContent === name)?.click());
    await pass(1000);
  };
  expect(await (await open()).opened).toBeUndefined();
  const { history, close } = editor(files);
  history.do('a');
  close();

  const { opened: wanted } = await open();
  await press('Continue');
  expect(await wanted).toBe('a');
  expect(textIn(files), 'it is not saved yet').toEqual(['a']);

  const { opened: unwanted } = await open();
  await press('Discard');
  expect(await unwanted).toBeUndefined();
  expect(textIn(files)).toEqual([]);

  // No bytes decode to an empty text, at which the reader above throws. The offer then ends
  // without a button being pressed.
  files.stored.set('drafts/text-1', new Uint8Array());
  expect(await (await open()).opened, 'a broken draft is no draft').toBeUndefined();
});
