/** How long one round of each endless motion takes. */
export const LOOP_MS = { turn: 800, pulse: 1400 };

export type Motion = keyof typeof LOOP_MS;

/** The opacity in the middle of a pulse. */
export const FAINT = 0.45;
