export type Debounced<Args extends unknown[]> = {
  (...args: Args): void;
  /** Drops the call that is waiting. */
  cancel: () => void;
};

/**
 * Calls the function once a burst of calls has been quiet for `wait` milliseconds, with the last
 * inputs.
 */
export function debounce<Args extends unknown[]>(
  call: (...args: Args) => void,
  wait: number,
): Debounced<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);

  const later = (...args: Args) => {
    cancel();
    timer = setTimeout(() => call(...args), wait);
  };
  return Object.assign(later, { cancel });
}
