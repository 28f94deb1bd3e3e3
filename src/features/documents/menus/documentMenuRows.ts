import type { MenuRows } from '@/components/menus/menuRows';

type DocumentActions = {
  isBookmarked: boolean;
  onBookmark?: () => void;
  onShare?: () => void;
  closeFirst: (act?: () => void) => () => void;
};

/** The rows that the menus of reports and of upstream documents share. */
export const createDocumentMenuRows = ({
  isBookmarked,
  onBookmark,
  onShare,
  closeFirst,
}: DocumentActions): MenuRows => ({
  addRemoveBookmark: {
    translate: isBookmarked
      ? 'contextMenuOptions.reports.removeBookmark'
      : 'contextMenuOptions.reports.addBookmark',
    icon: isBookmarked ? 'bookmark2' : 'bookmark',
    isActive: isBookmarked,
    callback: closeFirst(onBookmark),
  },
  share: {
    translate: 'contextMenuOptions.reports.share',
    icon: 'share',
    callback: closeFirst(onShare),
  },
});
