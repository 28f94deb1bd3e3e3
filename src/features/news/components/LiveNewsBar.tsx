import { NewItemsBar } from '@/components/notices/NewItemsBar';
import { useLiveItems } from '@/hooks/useLiveItems';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { DataType } from '@/services/realtime/dataType';

type LiveNewsBarProps = {
  contentTypes: readonly string[];
  /** Called whenever articles may have been missed, to read them. */
  onMissed: () => void;
  isFocused: boolean;
  hasData: boolean;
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
  hasData,
  unreadCount,
  isScrolledFromTop,
  onScrollToTop,
  titlePath,
}: LiveNewsBarProps) {
  useLiveItems({
    dataType: DataType.Articles,
    subscription: { contentTypes },
    isOn: isFocused && hasData && contentTypes.length > 0,
    onMissed,
  });

  if (!isScrolledFromTop) return null;
  return (
    <NewItemsBar onPress={onScrollToTop} visible={unreadCount > 0}>
      {t(titlePath, { count: unreadCount })}
    </NewItemsBar>
  );
}
