/** A page lives on after an error, unless React has taken the whole app off it. */
const isAppGone = () => document.getElementById('root')?.hasChildNodes() === false;

/** Tells of every error that nobody caught, from now on; the system's own handler follows. */
export function watchUncaughtErrors(listener: (error: unknown, isFatal: boolean) => void): void {
  window.addEventListener('error', ({ error }) => listener(error, isAppGone()));
}
