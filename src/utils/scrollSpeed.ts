/** Speed in pixels per millisecond at which nobody can read the rows. */
const TOO_FAST = 1.5;
/** A list that has not reported its position for this long stands still. */
const REST = 100;

const last = { offset: 0, time: 0, speed: 0 };

/** Call it with the position of a list that scrolls. */
export function noteScroll(offset: number) {
  const time = Date.now();
  const elapsed = time - last.time;
  const step = Math.abs(offset - last.offset) / Math.max(elapsed, 1);
  // One slow frame does not mean that the reader slows down.
  const speed = elapsed < REST ? (last.speed + step) / 2 : 0;
  Object.assign(last, { offset, time, speed });
}

const isRushing = () => last.speed > TOO_FAST && Date.now() - last.time < REST;

/** Waits until the list is slow enough to be read. */
export async function whenReadable() {
  while (isRushing()) await new Promise((resolve) => setTimeout(resolve, REST));
}
