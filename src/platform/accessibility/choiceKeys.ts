/** On phones a list of choices needs no keys of its own. */
export const choiceKeys = (_isStop: boolean): object => ({});
export const cellKeys = (_isStop: boolean, _columns: number): object => ({});
