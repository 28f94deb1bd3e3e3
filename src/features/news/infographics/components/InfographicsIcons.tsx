import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useShare } from '@/hooks/useShare';
import { useThemeName } from '@/hooks/useThemeName';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { shareArticle } from '@/services/share/shareLink';
import { colors, type ThemeName } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { type LoadedPicture, useInfographicDownload } from '../useInfographicDownload';

type InfographicsIconsProps = LoadedPicture & {
  item: NewsSearchItem;
  /**
   * The buttons are below the opened picture, where the background has the colours of the other
   * theme.
   */
  isModalPage?: boolean;
  /** Disables the download. */
  disabled?: boolean;
  /** Part of the saved picture's name; the time of the download unless given. */
  timestampText?: string;
};

export const getIconColor = (isModalPage: boolean, themeName: ThemeName): string => {
  if (!isModalPage) return colors.dark.info;
  return (themeName === 'dark' ? colors.light : colors.dark).panel;
};

/** The buttons of an infographic: to save its picture, and to share its page. */
export const InfographicsIcons = memo(function InfographicsIcons({
  item,
  isModalPage = false,
  disabled = false,
  timestampText,
  ...picture
}: InfographicsIconsProps) {
  const { isTablet } = useTabletContext();
  const { isOfflineMode } = useOfflineModeInfo();
  const color = getIconColor(isModalPage, useThemeName());
  const { isLoading, download } = useInfographicDownload(item, picture);

  const headline = getPlainText(item.Headline);
  const share = useShare(
    () => shareArticle({ Id: item.Id, Headline: headline, ContentType: item.ContentType }),
    item,
  );

  const icon = { color, size: isTablet ? 22 : 20, accessibilityValue: { text: headline } };
  return (
    <View style={[styles.row, isModalPage && styles.modalRow]}>
      <Icon
        {...icon}
        accessibilityLabel="download"
        containerStyle={isOfflineMode && styles.offline}
        disabled={disabled || isOfflineMode}
        isLoading={isLoading}
        name="Tavrin/download"
        onPress={() => void download(timestampText)}
        testId="download-button"
      />
      <Icon
        {...icon}
        accessibilityLabel="share"
        hitSlop={{ right: metrics.hitSlopSmall.right }}
        name="Tavrin/share"
        onPress={share}
        testId="share-button"
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 2.5 * metrics.gridStep,
  },
  modalRow: { justifyContent: 'space-evenly' },
  offline: { opacity: 0.3 },
});
