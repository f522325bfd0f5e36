// @vitest-environment happy-dom
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { dropSecondTaps } from './dropSecondTaps';

// The fake clock comes first, as the taps below take their time from it.
vi.useFakeTimers();
// Called once for all tests: its window listeners and the last tap they remember carry over from
// one test to the next.
dropSecondTaps();
// All stand at the same place: the last one covers the others.
document.elementFromPoint = () => document.querySelector('button:last-of-type');

// More than the 300 ms of a double tap, so that no test's first tap counts as the second of the
// one before.
beforeEach(() => {
  vi.advanceTimersByTime(1000);
});
afterAll(() => {
  vi.useRealTimers();
});

/** Whether it is pressed. */
function tap(control: Element, pointerType = 'touch'): boolean {
  // One mock counts both events: 2 calls mean a full tap. A dropped tap is stopped at the window,
  // before either event reaches the control.
  const onPress = vi.fn();
  for (const type of ['pointerdown', 'click']) {
    control.addEventListener(type, onPress, { once: true });
    const details = { bubbles: true, pointerType, isPrimary: true, clientX: 20, clientY: 20 };
    const event = new PointerEvent(type, details);
    // An event's own time stamp would not follow `advanceTimersByTime`.
    Object.defineProperty(event, 'timeStamp', { value: performance.now() });
    control.dispatchEvent(event);
  }
  return onPress.mock.calls.length === 2;
}

// At 150 ms, another name or another dialog gets the tap dropped, while the same name outside a
// dialog lets it through. 400 ms is past the limit.
test.each([
  { what: 'what has come to stand there', below: '<button>Account</button>', isPressed: false },
  { what: 'the same on the next page', below: '<button>Back</button>', isPressed: true },
  {
    what: 'a question that is answered by the same word',
    below: '<div role="alertdialog"><button>Back</button></div>',
    isPressed: false,
  },
  {
    what: 'something after a while',
    below: '<button>Account</button>',
    afterMs: 400,
    isPressed: true,
  },
  {
    what: 'something with a mouse',
    below: '<button>Account</button>',
    by: 'mouse',
    isPressed: true,
  },
])('a second tap that hits $what: pressed is $isPressed', ({ below, afterMs, by, isPressed }) => {
  // Setting `innerHTML` makes new elements, so even a second "Back" is another control than the
  // first.
  document.body.innerHTML = '<button>Back</button>';
  expect(tap(document.querySelector('button') as Element)).toBe(true);
  document.body.innerHTML = below;
  vi.advanceTimersByTime(afterMs ?? 150);
  expect(tap(document.querySelector('button') as Element, by)).toBe(isPressed);
  vi.advanceTimersByTime(1000);
  expect(tap(document.querySelector('button') as Element)).toBe(true);
});

// "1" comes last, so `elementFromPoint` still finds it when "2" is tapped, and that tap passes as
// a neighbor's.
test('what stays can be tapped as quickly as people like, and so can its neighbors', () => {
  document.body.innerHTML = '<button>2</button><button>1</button>';
  const [two, one] = document.querySelectorAll('button') as unknown as [Element, Element];
  expect([tap(one), tap(one), tap(two)]).toEqual([true, true, true]);
});
