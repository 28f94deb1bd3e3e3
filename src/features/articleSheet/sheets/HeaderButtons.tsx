import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { ArticleBookmark } from '@/features/bookmarks/components/ArticleBookmark';
import { useAppColors } from '@/hooks/useAppColors';
import { shareArticle } from '@/services/share/shareLink';
import { metrics } from '@/theme/metrics';

import type { ArticlePlace } from '../types';
import { useArticleShare } from '../useArticleShare';

/** The data of the article that sharing and saving need. */
export type HeaderArticle = {
  Id: string;
  Headline: string;
  UpdatedDate: string;
  isOldArticle: boolean;
  Commodity: readonly string[];
  /** All names in one text. */
  Author: string;
  /** The id of the saved link that was opened; empty when there is none. */
  savedId: string;
};

type HeaderButtonsProps = ArticlePlace & {
  item: HeaderArticle;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Share and save, at the right end of an article's header. */
export function HeaderButtons({
  item,
  containerStyle,
  location,
  location_name,
}: HeaderButtonsProps) {
  const colors = useAppColors();
  const share = useArticleShare(shareArticle, item, location, location_name);

  return (
    <View style={[styles.row, containerStyle]}>
      <Icon
        accessibilityLabel="share"
        accessibilityValue={{ text: item.Headline }}
        color={colors.label}
        hitSlop={metrics.hitSlopExtraSmall}
        name="Tavrin/share"
        onPress={share}
        size={20}
        testId="share-button"
      />
      <ArticleBookmark
        article={item.savedId ? { ...item, Id: item.savedId, isSavedVersion: true } : item}
        hitSlop={metrics.hitSlopExtraSmall}
        location={location}
        location_name={location_name}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 3 * metrics.gridStep },
});
