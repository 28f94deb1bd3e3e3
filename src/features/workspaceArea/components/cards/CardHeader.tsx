import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { metrics } from '@/theme/metrics';

import { frameStyles, shorten } from '../frameStyles';

const TITLE_LIMIT = 40;

type CardHeaderProps = {
  /** The title of the selected tab. */
  title: string;
  kindTitle: string;
  widgetCount: number;
  isNarrow: boolean;
};

/**
 * The header of a card, which looks like the tabs of the full view. A narrow card only shows the
 * title.
 */
export function CardHeader({ title, kindTitle, widgetCount, isNarrow }: CardHeaderProps) {
  const frame = useThemeStyle(frameStyles);
  const colors = useAppColors();

  return (
    <View style={[frame.header, frame.headerRow, styles.row]}>
      <View style={frame.headerLine} />
      <View
        style={[frame.tab, frame.selectedTab, styles.tab, styles.selected]}
        testID="tabButtonContainer"
      >
        <Text
          numberOfLines={isNarrow ? 2 : 1}
          style={[frame.tabText, frame.selectedTabText, styles.selected]}
          testId={`widget-name-${title}`}
        >
          {shorten(title, TITLE_LIMIT)}
        </Text>
        {!isNarrow && (
          <Icon
            color={colors.label}
            name="AntDesign/closecircleo"
            size={16}
            testId="delete-button"
          />
        )}
      </View>
      {widgetCount > 1 && (
        <View style={[frame.tab, styles.tab, isNarrow && styles.narrowCount]}>
          <Text style={frame.tabText}>{`(${widgetCount})`}</Text>
          {!isNarrow && (
            <Icon
              color={colors.label}
              name="FontAwesome/angle-down"
              size={16}
              testId="down-arrow"
            />
          )}
        </View>
      )}
      <View style={styles.icons}>
        <Icon
          color={colors.link}
          name="FontAwesome5/expand-arrows-alt"
          size={20}
          testId={`${kindTitle} expand`}
        />
        {!isNarrow && (
          <Icon color={colors.pressed} name="Tavrin/context_fill_icon" size={20} testId="actions" />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingLeft: metrics.gridStep / 2 },
  tab: { gap: metrics.gridStep, paddingHorizontal: metrics.gridStep },
  selected: { flexShrink: 1 },
  narrowCount: { paddingHorizontal: metrics.gridStep / 2 },
  icons: {
    flexDirection: 'row',
    gap: 2 * metrics.gridStep,
    marginLeft: 'auto',
    paddingRight: metrics.gridStep,
    paddingLeft: metrics.gridStep / 2,
  },
});
