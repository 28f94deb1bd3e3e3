import { moveAlongCells, moveAlongChoices } from './tabKeys';

/**
 * Makes a long list of choices a single stop of the Tab key, with the arrow keys leading along it.
 * Spread it onto each choice; the stop is the chosen one.
 */
export const choiceKeys = (isStop: boolean): object => ({
  tabIndex: isStop ? 0 : -1,
  onKeyDownCapture: moveAlongChoices,
});

/** The same for choices in rows of this length, where the keys also lead up and down. */
export const cellKeys = (isStop: boolean, columns: number): object => ({
  tabIndex: isStop ? 0 : -1,
  onKeyDownCapture: (event: Parameters<typeof moveAlongCells>[0]) => moveAlongCells(event, columns),
});
