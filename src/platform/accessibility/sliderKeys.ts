/** Lets a keyboard move a slider. Phones do so through its accessibility actions. */
export const sliderKeys = (_onStep: (by: 1 | -1) => void): object => ({});
