import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type DocumentMenuHeaderProps = {
  title?: string;
  summary?: string;
  tag: string;
  /** Dates as they are shown; an empty one has no line. */
  dates: readonly { label: TextKey; value?: string }[];
  /** Draws a close button that calls it. */
  onClose?: () => void;
};

/** The header of the menus of reports and documents, which describes the document. */
export function DocumentMenuHeader({
  title,
  summary,
  tag,
  dates,
  onClose,
}: DocumentMenuHeaderProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View style={styles.container}>
      <View style={styles.titleRow}>
        {onClose && (
          <Icon
            accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
            hitSlop={metrics.hitSlopSmall}
            name="Tavrin/cross"
            onPress={onClose}
            size={22}
            style={styles.closeIcon}
            testId="close-button"
          />
        )}
        {title ? (
          <Text isBold numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        ) : null}
      </View>
      {summary ? (
        <Text numberOfLines={2} type="body">
          {summary}
        </Text>
      ) : null}
      <ScrollTags tags={[tag]} />
      {dates.map(({ label, value }) =>
        value ? (
          <View key={label} style={styles.date}>
            <Text brandColor="label" isBold type="small">
              {t(label)}
            </Text>
            <Text brandColor="fadeText" type="small">
              {value}
            </Text>
          </View>
        ) : null,
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: {
      paddingHorizontal: 2 * metrics.gridStep,
      paddingBottom: 1.5 * metrics.gridStep,
      gap: metrics.gridStep / 2,
    },
    titleRow: { flexDirection: 'row', alignItems: 'center', gap: 1.5 * metrics.gridStep },
    title: { flexShrink: 1, fontSize: 16, lineHeight: 22 },
    closeIcon: { color: colors.grey33 },
    date: { flexDirection: 'row' },
  });
