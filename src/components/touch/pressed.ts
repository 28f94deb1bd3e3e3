const listeners = new Set<() => void>();
let isDown = false;

/** Whether a finger or the mouse is pressing something in the app. */
export const isPressed = () => isDown;

export function subscribePressed(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function setPressed(next: boolean): void {
  if (next === isDown) return;
  isDown = next;
  for (const listener of listeners) listener();
}
