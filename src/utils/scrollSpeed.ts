/** Pixels in a millisecond at which nobody can read what passes. */
const TOO_FAST = 1.5;
/** A list that has told nothing for so long stands still. */
const REST = 100;

const last = { offset: 0, time: 0, speed: 0 };

/** Whichever list the reader moves tells where it is. */
export function noteScroll(offset: number) {
  const time = Date.now();
  const elapsed = time - last.time;
  const step = Math.abs(offset - last.offset) / Math.max(elapsed, 1);
  // A single frame that took long is no sign that the reader slows down.
  const speed = elapsed < REST ? (last.speed + step) / 2 : 0;
  Object.assign(last, { offset, time, speed });
}

const isRushing = () => last.speed > TOO_FAST && Date.now() - last.time < REST;

/** Waits until the reader can see what he scrolls to. */
export async function whenReadable() {
  while (isRushing()) await new Promise((resolve) => setTimeout(resolve, REST));
}
