import { StyleSheet } from 'react-native';

import { NewsItem } from '@/features/news/components/NewsItem';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { NewsSearchItem } from '@/records/articles/types';
import type { Palette } from '@/theme/colors';
import { memo } from '@/utils/memo';

import { NewsSummaryGrid } from './NewsSummaryGrid';
import { SummaryItem, type SummaryItemProps } from './SummaryItem';

type NewsSummaryItemProps = Omit<SummaryItemProps, 'children' | 'onPress'> & {
  items: readonly NewsSearchItem[];
  onPress: (item: NewsSearchItem, index: number) => void;
  /** Lays the articles out for a tablet. */
  relocate?: boolean;
  hideContentType?: boolean;
};

/** The first articles of a list, on one card. */
export const NewsSummaryItem = memo(function NewsSummaryItem({
  items,
  onPress,
  relocate = false,
  hideContentType,
  ...card
}: NewsSummaryItemProps) {
  const styles = useThemeStyle(styleCreator);
  const articles = items.map((item, index) => (
    <NewsItem
      key={item.Id}
      containerStyle={!relocate && index < items.length - 1 && styles.divided}
      hideContentType={hideContentType}
      item={item}
      onPress={() => onPress(item, index)}
      rootViewType="TouchableOpacity"
    />
  ));

  return (
    <SummaryItem {...card}>
      <NewsSummaryGrid cards={articles} enabled={relocate} />
    </SummaryItem>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({ divided: { borderBottomWidth: 1, borderBottomColor: colors.border2 } });
