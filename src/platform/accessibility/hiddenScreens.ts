/** Keeps the keyboard out of hidden screens, as phones do by themselves; gives what ends that. */
export const watchHiddenScreens = (): (() => void) => () => {};
