/** Tells of every error that nobody caught, from now on; the system's own handler follows. */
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
