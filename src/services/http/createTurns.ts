/** Runs what has the same key one after the other, whether or not it succeeds. */
export function createTurns() {
  const ends = new Map<string, Promise<unknown>>();

  return <Result>(key: string, run: () => Promise<Result>): Promise<Result> => {
    const result = Promise.resolve(ends.get(key)).then(run);
    const end = result
      .catch(() => {})
      .then(() => {
        if (ends.get(key) === end) ends.delete(key);
      });
    ends.set(key, end);
    return result;
  };
}
