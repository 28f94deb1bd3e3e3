import { setPressed } from './pressed';

/** In milliseconds; the browser reports a finger's click a moment after its release. */
const LATEST_CLICK = 100;

/** Notes when a press begins, and when its click has been handled. */
export function notePresses(): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const endAfter = (time: number) => () => {
    clearTimeout(timer);
    timer = setTimeout(() => setPressed(false), time);
  };
  const options = { capture: true };

  document.addEventListener(
    'pointerdown',
    ({ button, ctrlKey }) => {
      // A press that opens the browser's own menu may have no end.
      if (button !== 0 || ctrlKey) return;
      clearTimeout(timer);
      setPressed(true);
    },
    options,
  );
  document.addEventListener('pointerup', endAfter(LATEST_CLICK), options);
  for (const name of ['pointercancel', 'click']) {
    document.addEventListener(name, endAfter(0), options);
  }
}
