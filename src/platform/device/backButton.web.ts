import type { BackListener } from './backButton';

const listeners: BackListener[] = [];

const handlePress = () => [...listeners].reverse().some((listener) => listener());

// Text fields keep their keys to themselves, so the press is heard on its way in; whoever has
// another use for it says so on its way out.
document.addEventListener(
  'keydown',
  (event) => {
    if (event.key !== 'Escape' || event.isComposing) return;
    setTimeout(() => !event.defaultPrevented && handlePress(), 0);
  },
  { capture: true },
);

/**
 * The browser's own back button only steps through the page's history. So the history gets one step
 * more than the app needs, and leaving that step is a press. When a listener has dealt with it, the
 * browser goes forward again; otherwise the user leaves the page as he wanted.
 */
const spareStep = 'spare step';

let isOnSpareStep = window.history.state === spareStep;
let hash = window.location.hash;

// Browsers pass over a step that was added before the user has touched the page.
function addSpareStep() {
  if (isOnSpareStep || listeners.length === 0) return;
  window.history.pushState(spareStep, '');
  isOnSpareStep = true;
  hash = window.location.hash;
}

window.addEventListener('pointerdown', addSpareStep, { capture: true });
window.addEventListener('keydown', addSpareStep, { capture: true });

window.addEventListener('popstate', ({ state }) => {
  // A link into the app, typed or pasted, is a step too, but forward. Only the way back from one
  // ends at an address without any, and going forward again would follow it once more.
  const hasLeftLink = hash !== '' && window.location.hash === '';
  const hasLeftSpareStep = isOnSpareStep && state !== spareStep && window.location.hash === hash;
  isOnSpareStep = state === spareStep;
  hash = window.location.hash;
  if (!hasLeftLink && !hasLeftSpareStep) return;
  if (!handlePress()) window.history.back();
  else if (hasLeftSpareStep) window.history.forward();
});

/** Listens to the back button, newest listener first; gives the unsubscribe function. */
export function subscribeBackButton(listener: BackListener): () => void {
  const own = () => listener();
  listeners.push(own);
  return () => {
    const index = listeners.indexOf(own);
    if (index >= 0) listeners.splice(index, 1);
  };
}
