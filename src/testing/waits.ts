export const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Settles once the condition holds; a test whose condition never does runs into its time limit. */
export async function until(isReached: () => unknown) {
  while (!(await isReached())) await pause(5);
}
