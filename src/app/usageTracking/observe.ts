/** Runs a tracker so that its failures and delays do not affect what it observes. */
export function observe<Event>(track: (event: Event) => Promise<void> | undefined) {
  return (event: Event) => {
    try {
      track(event)?.catch(() => {});
    } catch (error) {
      console.warn('Usage could not be tracked', error);
    }
  };
}
