import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { trackLongTap } from '@/services/usage/alertEvents';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { getGlyphColor, type PreviewGlyph, type PreviewLinkItem } from './previewActions';

export const ROW_HEIGHT = 52;
export const BOTTOM_ROW_HEIGHT = 45;

/** How the cards write the time of publication. */
export const inUserZone = { useTimezone: true, useUtsOffset: true };

const usageNames: Partial<Record<PreviewGlyph, string>> = {
  eye: 'open the content',
  bookmark: 'add to bookmarks',
  bookmark2: 'remove from bookmarks',
  plus: 'add to watchlist',
  share: 'share',
};

type PreviewCardProps = {
  children: ReactNode;
  linkItems: readonly PreviewLinkItem[];
  /** The share button is only shown with it. */
  onShare?: () => void;
  publishedDate?: string;
  /** Only presses in the feed are counted. */
  isAlertFeed?: boolean;
};

/** The frame of a preview: its content, and the actions below. */
export function PreviewCard({
  children,
  linkItems,
  onShare,
  publishedDate,
  isAlertFeed = false,
}: PreviewCardProps) {
  const colors = useAppColors();
  const styles = useThemeStyle(styleCreator);
  const timestamp = useRelativeTimestamp(publishedDate, inUserZone);

  const press = (icon: PreviewGlyph, callback: () => void) => {
    callback();
    const action = usageNames[icon];
    if (isAlertFeed && action) void trackLongTap(action, 'alert preview');
  };

  return (
    <View style={!isAlertFeed && styles.sheet} testID="preview-card">
      {children}
      {linkItems.map((item, index) => (
        <PressArea
          // The text of a row changes with its state, but the row must keep the focus.
          key={index}
          accessibilityHint={isIOS ? AppConstants.DOUBLE_TAP_TO_OPEN : undefined}
          accessibilityLabel={t(item.translate)}
          accessibilityRole="button"
          onPress={() => press(item.icon, item.callback)}
          style={styles.row}
        >
          <View style={styles.glyph}>
            {item.isLoading ? (
              <Loader size={20} />
            ) : (
              <Icon
                color={getGlyphColor(item, colors)}
                name={`Tavrin/${item.icon}`}
                size={20}
                testId={`${item.icon}-button`}
              />
            )}
          </View>
          <Text style={styles.label}>{t(item.translate)}</Text>
        </PressArea>
      ))}
      {(!!timestamp || onShare) && (
        <View style={styles.bottom}>
          <Text brandColor="fadeText" style={styles.label}>
            {timestamp}
          </Text>
          {onShare && (
            <Icon
              color={colors.label}
              hitSlop={metrics.hitSlopExtraSmall}
              name="Tavrin/share"
              onPress={() => press('share', onShare)}
              size={20}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) => {
  const ruled = {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.fadeLine,
  } as const;
  return StyleSheet.create({
    sheet: {},
    sheet_$tablet: { flex: 1, padding: 2 * metrics.gridStep, paddingBottom: 0 },
    row: { ...ruled, gap: 2 * metrics.gridStep, height: ROW_HEIGHT },
    glyph: { alignItems: 'center', width: 30 },
    label: { flex: 1, fontSize: 16 },
    bottom: { ...ruled, height: BOTTOM_ROW_HEIGHT },
  });
};
