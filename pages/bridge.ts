import { guardClicks } from '@/components/touch/guardClicks';

declare global {
  interface Window {
    // Set by the app before the page's own scripts run.
    appBridge?: { post(text: string): void; cover(isCovered: boolean): void };
  }
}

guardClicks();

/** Sends a message to the app; any value that JSON can represent. */
export function post<Message>(message: Message): void {
  window.appBridge?.post(JSON.stringify(message));
}

/** Offers functions that the app can call. */
export function receive<Functions extends object>(functions: Functions): void {
  Object.assign(window, functions);
}

/** The functions that close what is open over the page, the latest last. */
const covers: (() => void)[] = [];

const closeCover = () => covers.at(-1)?.();

/**
 * Registers something that opens over the page, such as a dialog. Until the returned function is
 * called, the Escape key and the device's back button close it instead of leaving the page.
 */
export function addCover(close: () => void): () => void {
  covers.push(close);
  if (covers.length === 1) {
    receive({ closeCover });
    window.addEventListener('keydown', handleEscape, { capture: true });
    window.appBridge?.cover(true);
  }
  return () => {
    const index = covers.indexOf(close);
    if (index < 0) return;
    covers.splice(index, 1);
    if (covers.length > 0) return;
    window.removeEventListener('keydown', handleEscape, { capture: true });
    window.appBridge?.cover(false);
  };
}

function handleEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing) return;
  event.preventDefault();
  closeCover();
}
