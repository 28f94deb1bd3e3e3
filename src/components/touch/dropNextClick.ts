/** Keeps a drag that has begun from ending as a press; phones do so by themselves. */
export function dropNextClick(): void {}
