/** Nothing that is only observed may fail, or wait, because of it. */
export function observe<Event>(track: (event: Event) => Promise<void> | undefined) {
  return (event: Event) => {
    try {
      track(event)?.catch(() => {});
    } catch (error) {
      console.warn('Usage could not be tracked', error);
    }
  };
}
