// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { PullArea } from './PullArea';

// Without it, React warns that the environment doesn't support `act`.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

test('who takes it again on its way back pulls on from there', async () => {
  const onFull = vi.fn();
  const place = document.createElement('div');
  document.body.append(place);
  await act(async () =>
    createRoot(place).render(
      <PullArea way="down" onFull={onFull}>
        Pull
      </PullArea>,
    ),
  );
  const area = place.querySelector('[data-way]') as HTMLElement;
  const move = (type: string, clientY: number) =>
    area.dispatchEvent(new MouseEvent(type, { bubbles: true, button: 0, clientX: 0, clientY }));
  // The share is read before the mouse is let go, because letting go removes --pulled.
  const pull = (pixels: number) => {
    move('mousedown', 0);
    move('mousemove', pixels);
    const share = Number(area.style.getPropertyValue('--pulled'));
    move('mouseup', pixels);
    return share;
  };
  // The first 6 pixels don't count and the rest is slowed: (81 - 6) * 0.6 = 45, half of the 90 for
  // a full pull.
  expect(pull(81)).toBeCloseTo(0.5);
  expect(area.style.getPropertyValue('--return')).toBe('250ms');

  // Stands for a moment on the way back: 12 of 20 pixels are a share of 0.6, and the next pull
  // adds 45 * 0.6 / 90 = 0.3.
  area.style.translate = '0 12px';
  expect(pull(51)).toBeCloseTo(0.9);
  expect(onFull).not.toHaveBeenCalled();
  area.style.translate = '0 12px';
  expect(pull(81)).toBe(1);
  expect(onFull).toHaveBeenCalledTimes(1);
});
