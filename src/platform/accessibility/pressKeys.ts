/** Spread on an element, lets the keyboard press it; phones do that by themselves. */
export const pressKeys: object = {};
