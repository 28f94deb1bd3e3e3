import type { BackListener } from './backButton';
import { historySteps } from './historySteps';

const listeners: BackListener[] = [];

const handlePress = () => [...listeners].reverse().some((listener) => listener());

// Text fields stop their key events from bubbling, so this listens in the capture phase. It acts a
// moment later, unless an element has used Escape for itself and prevented the default.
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
 * more than the app needs, and leaving that step counts as a press. When a listener has handled it,
 * the browser goes forward again; otherwise the user leaves the page as they wanted.
 */
// Browsers skip a step that was added before the user has touched the page.
function addSpareStep() {
  if (!historySteps.getCurrent().isSpare && listeners.length > 0) historySteps.addSpare();
}

window.addEventListener('pointerdown', addSpareStep, { capture: true });
window.addEventListener('keydown', addSpareStep, { capture: true });

historySteps.subscribe(({ from, to, opensLink }) => {
  // A link into the app that is typed or pasted adds a step too. Going forward to it again would
  // open it a second time.
  const hasLeftLink = to.time < from.time && !opensLink;
  const hasLeftSpareStep = from.isSpare && !to.isSpare && from.time === to.time;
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
