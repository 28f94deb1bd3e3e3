/**
 * Passes every uncaught error to the listener from now on, and then to the system's own handler.
 */
export function watchUncaughtErrors(listener: (error: unknown, isFatal: boolean) => void): void {
  const former = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown, isFatal) => {
    try {
      listener(error, isFatal === true);
    } finally {
      former(error, isFatal);
    }
  });
}
