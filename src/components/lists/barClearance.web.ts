import type { BarPaddings } from './barClearance';

/**
 * Bars and buttons cover the paddings of a list's content. With this style on the list, focused rows
 * are scrolled out from under them.
 */
export const getBarClearance = ({ paddingTop, paddingBottom }: BarPaddings): object => ({
  scrollPaddingTop: paddingTop,
  scrollPaddingBottom: paddingBottom,
});
