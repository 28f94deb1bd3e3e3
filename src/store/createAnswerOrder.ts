/**
 * For what is read again at each change, such as a price that moves. On a slow line, the next
 * request begins before the last one is answered, so waiting for the answer to the newest would show
 * nothing: an answer counts if it is newer than the one that is shown. Call the function when a
 * request begins; it returns another one, which says whether the answer counts, and remembers that
 * the place shows it.
 */
export function createAnswerOrder() {
  const shown = new Map<string, number>();
  let begun = 0;

  return () => {
    begun += 1;
    const turn = begun;
    return (place = ''): boolean => {
      if (turn < (shown.get(place) ?? 0)) return false;
      shown.set(place, turn);
      return true;
    };
  };
}
