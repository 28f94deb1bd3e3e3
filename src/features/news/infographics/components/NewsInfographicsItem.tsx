import { StyleSheet, View } from 'react-native';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { hasCachedInfographic } from '@/features/article/images/selectors';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { NavigationService } from '@/hub/NavigationService';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { InfographicsIcons } from './InfographicsIcons';

const stampOptions = { prefixFormat: '', useTimezone: true, useUtsOffset: true };

/** The card of an infographic; a press opens its picture. */
export const NewsInfographicsItem = memo(function NewsInfographicsItem({
  item,
}: {
  item: NewsSearchItem;
}) {
  const styles = useThemeStyle(styleCreator);
  const { disabled, style } = useStateForCachableItem(item.Id, hasCachedInfographic);
  const stamp = useRelativeTimestamp(item.UpdatedDate, stampOptions);
  // "38 minutes ago" would say nothing in the name of a file.
  const date = useDateFormatByCulture(item.UpdatedDate, stampOptions);
  const headline = getPlainText(item.Headline);

  const openPicture = () =>
    NavigationService.getModalImageManager()?.show({
      imageId: item.Id,
      item,
      infographics: true,
    });

  return (
    <PanelView
      disabled={disabled}
      importantForAccessibility="no"
      onPress={openPicture}
      style={[styles.panel, style]}
      testId="infographics-item"
    >
      <View style={styles.body}>
        <Text
          accessibilityHint={disabled ? undefined : AppConstants.DOUBLE_TAP_TO_ACTIVATE}
          accessibilityLabel={headline}
          accessibilityRole="header"
          ellipsizeMode="tail"
          numberOfLines={3}
          style={styles.headline}
          type="header"
        >
          {headline}
        </Text>
        <View style={styles.space} />
        <View style={styles.footer}>
          <Text accessibilityLabel={stamp} style={styles.stamp} testId="time-stamp">
            {stamp}
          </Text>
          <InfographicsIcons disabled={disabled} item={item} timestampText={date} />
        </View>
      </View>
    </PanelView>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: { flexGrow: 1, borderRadius: metrics.gridStep, backgroundColor: colors.panel },
    body: { flexGrow: 1, padding: 2 * metrics.gridStep },
    headline: { lineHeight: 22 },
    space: { flexGrow: 1 },
    footer: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginTop: 1.5 * metrics.gridStep,
    },
    stamp: { flexShrink: 1, fontSize: 12, lineHeight: 16, color: colors.lightGray },
  });
