/** Whether all, some or none of what a box stands for is chosen. */
export type Selection = 'selected' | 'partial-selected' | 'unselected';
