import { NewItemsBar } from '@/components/notices/NewItemsBar';
import { LoadType } from '@/constants/contentEnums';
import { useLiveItems } from '@/hooks/useLiveItems';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import type { NewsList } from '@/records/articles/listSteps';
import { DataType } from '@/services/realtime/dataType';

type LiveNewsBarProps = {
  contentTypes: readonly string[];
  /** Called whenever articles may have been missed, to read them. */
  onMissed: () => void;
  isFocused: boolean;
  list: NewsList;
  unreadCount: number;
  isScrolledFromTop: boolean;
  onScrollToTop: () => void;
  /** Text of the bar, with a place for the count. */
  titlePath: TextKey;
};

/**
 * Keeps a list of articles live, and shows a reader who is further down that there are new ones.
 */
export function LiveNewsBar({
  contentTypes,
  onMissed,
  isFocused,
  list,
  unreadCount,
  isScrolledFromTop,
  onScrollToTop,
  titlePath,
}: LiveNewsBarProps) {
  // What is published while the first page is on its way may be missing in it.
  const isOpen = list.loadType === LoadType.Load || Boolean(list.data?.length);
  useLiveItems({
    dataType: DataType.Articles,
    subscription: { contentTypes },
    isOn: isFocused && isOpen && contentTypes.length > 0,
    onMissed,
  });

  if (!isScrolledFromTop) return null;
  return (
    <NewItemsBar onPress={onScrollToTop} visible={unreadCount > 0}>
      {t(titlePath, { count: unreadCount })}
    </NewItemsBar>
  );
}
