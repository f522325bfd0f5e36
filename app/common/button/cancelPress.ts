/** What was pressed turns out to be dragged: its release must not count as a tap. */
export function cancelPress(target: EventTarget | null): void {
  target?.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }));
}
