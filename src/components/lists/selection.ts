/** The state of a box that stands for several things: all, some or none of them are chosen. */
export type Selection = 'selected' | 'partial-selected' | 'unselected';
