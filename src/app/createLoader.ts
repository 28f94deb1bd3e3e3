type LoaderState<Part> = {
  part?: Part;
  isLoading: boolean;
  /** Stays true during further attempts, until one succeeds. */
  hasFailed: boolean;
};

/**
 * Loads a part of the app once, even if it is requested several times; after a failure it can be
 * requested again.
 */
export function createLoader<Part>(fetchPart: () => Promise<Part>) {
  let state: LoaderState<Part> = { isLoading: false, hasFailed: false };
  let attempt: Promise<void> | undefined;
  const listeners = new Set<() => void>();

  const setState = (next: LoaderState<Part>) => {
    state = next;
    for (const listener of listeners) listener();
  };

  function load(): Promise<void> {
    if (attempt) return attempt;
    attempt = fetchPart().then(
      (part) => setState({ part, isLoading: false, hasFailed: false }),
      (error: unknown) => {
        console.warn('A part of the app could not be loaded', error);
        attempt = undefined;
        setState({ isLoading: false, hasFailed: true });
        throw error;
      },
    );
    setState({ ...state, isLoading: true });
    return attempt;
  }

  return {
    load,
    /** Starts the load for callers that read the result from the state. */
    request: () => void load().catch(() => {}),
    getState: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export type Loader<Part> = ReturnType<typeof createLoader<Part>>;
