import { metrics } from '@/theme/metrics';

export const CARDS_PER_ROW = 2;
export const CARD_GAP = metrics.gridStep;

/** The height of a row of cards, with the gap under it. */
export function getRowHeight(windowWidth: number, isPortrait: boolean) {
  const cardWidth = (windowWidth - (CARDS_PER_ROW + 1) * CARD_GAP) / CARDS_PER_ROW;
  return Math.round(cardWidth * (isPortrait ? 13 / 9 : 3 / 4)) + CARD_GAP;
}

/** The visible rows and those less than half a row away, counted from 0. */
export const getNearRows = (offset: number, windowHeight: number, rowHeight: number) => ({
  first: Math.floor(offset / rowHeight - 0.5),
  last: Math.floor((offset + windowHeight) / rowHeight + 0.5),
});
