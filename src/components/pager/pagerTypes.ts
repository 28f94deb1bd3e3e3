import type { ReactNode, Ref } from 'react';

export type SnapPagerHandle = {
  moveTo: (index: number, isAnimated: boolean) => void;
  /** Call it for touches that the pager cannot see, such as those inside a page in a frame. */
  touch: () => void;
};

export type SnapPagerProps = {
  ref?: Ref<SnapPagerHandle>;
  count: number;
  /** The page on which it opens, and on which it stands when the pages change their width. */
  initialIndex: number;
  /**
   * The space between the first and last page and the edges, in which the neighbours are visible.
   */
  inset: number;
  /** From the start of one page to the start of the next. */
  pageLength: number;
  /** Whether the user can turn the pages. */
  isEnabled: boolean;
  bounces: boolean;
  /** Called while the pages move, with the position in pages: 1.5 is half way from 1 to 2. */
  onMove: (position: number) => void;
  /** The pages to draw, by their indexes. Only the active one can be touched and read. */
  pages: readonly { index: number; key: string; isActive: boolean; content: ReactNode }[];
};
