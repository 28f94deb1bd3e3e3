/** The horizontal directions in which a view itself follows a drag. */
export type OwnDrags = { left: boolean; right: boolean };

/** Phones leave a drag to the first gesture that begins, so a row only has to begin before pages. */
export const getOwnDragProps = (_own: OwnDrags): object => ({});
