import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { UpstreamGridField } from '../types';

/** Longer values can be expanded. */
const SHORT_VALUE = 100;

/** One column of a row: its label and its value. */
export function UpstreamDetailsListItem({ item: { name, value } }: { item: UpstreamGridField }) {
  const styles = useThemeStyle(styleCreator);
  const [isExpanded, setIsExpanded] = useState(false);
  const isLong = value.length > SHORT_VALUE;

  return (
    <View style={styles.line}>
      <View accessible style={styles.field}>
        <Text style={styles.label}>{name}</Text>
        <Text numberOfLines={isLong && !isExpanded ? 2 : undefined} style={styles.value}>
          {value}
        </Text>
      </View>
      {isLong && (
        <Text
          accessibilityLabel={isExpanded ? 'show less' : 'more'}
          containerStyle={styles.toggle}
          hitSlop={metrics.hitSlopSmall}
          onPress={() => setIsExpanded(!isExpanded)}
          testId={isExpanded ? 'show-less' : 'show-more'}
          type="link"
        >
          {t(isExpanded ? 'topicPage.details.less' : 'topicPage.details.more')}
        </Text>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    line: {
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: 1.5 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
    field: { flexDirection: 'row', gap: metrics.gridStep },
    label: { flex: 1, fontSize: 16, color: colors.label },
    value: { flex: 1, fontSize: 16, textAlign: 'right', color: colors.bodyText },
    toggle: { alignSelf: 'flex-end', marginTop: metrics.gridStep / 2 },
  });
