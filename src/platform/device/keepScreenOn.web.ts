/** A page leaves the screen to its browser. */
export const keepScreenOn = (): (() => void) => () => {};
