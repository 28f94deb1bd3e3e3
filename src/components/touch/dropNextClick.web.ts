/** Keeps a drag that has begun from ending as a press: a mouse clicks on what it has dragged. */
export function dropNextClick(): void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  window.addEventListener('click', (event) => event.stopPropagation(), options);
  // The click comes right after the release, or not at all. The pointer of a finger may have been
  // cancelled before, when the browser took its drag for a scroll.
  for (const end of ['pointerup', 'pointercancel', 'touchend', 'touchcancel']) {
    window.addEventListener(end, () => setTimeout(() => listening.abort()), options);
  }
}
