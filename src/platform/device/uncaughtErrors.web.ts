/** A page goes on after an error, unless React has removed the whole app from it. */
const isAppGone = () => document.getElementById('root')?.hasChildNodes() === false;

/**
 * Passes every uncaught error to the listener from now on, and then to the system's own handler.
 */
export function watchUncaughtErrors(listener: (error: unknown, isFatal: boolean) => void): void {
  window.addEventListener('error', ({ error }) => listener(error, isAppGone()));
}
