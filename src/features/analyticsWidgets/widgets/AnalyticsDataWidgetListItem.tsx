import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { Touchable } from '@/components/touch/Touchable';
import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { canConvert, isCalculations } from '../datasets';
import type { DatasetFilter } from '../types';

type Action = (target: { filterIndex: number; title: string }) => void;

type AnalyticsDataWidgetListItemProps = {
  item: DatasetFilter;
  index: number;
  title: string;
  isMiniView?: boolean;
  onItemPress?: Action;
  onOptionPress: Action;
  onFilterClick: Action;
  onDeleteItem: Action;
};

/** A data set, with buttons for its grid, its options and its filters, and to remove it. */
export function AnalyticsDataWidgetListItem({
  item,
  index,
  title,
  isMiniView,
  onItemPress,
  onOptionPress,
  onFilterClick,
  onDeleteItem,
}: AnalyticsDataWidgetListItemProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const target = { filterIndex: index, title };
  const button = {
    accessibilityValue: { text: title },
    color: colors.label,
    containerStyle: styles.button,
    size: 24,
  };

  return (
    <View style={[styles.row, isMiniView && styles.rowOfCard]}>
      <Touchable
        accessibilityHint={AppConstants.DOUBLE_TAP_TO_OPEN}
        accessibilityLabel={title}
        accessibilityRole="button"
        onPress={() => onItemPress?.(target)}
        style={styles.title}
      >
        <Text isBold brandColor="headText" numberOfLines={1}>
          {title}
        </Text>
      </Touchable>
      {canConvert(item) && !isMiniView && (
        <Icon
          {...button}
          accessibilityLabel="Update Options"
          name="FontAwesome/sliders"
          onPress={() => onOptionPress(target)}
          testId={`options-button-${index}`}
        />
      )}
      {!isCalculations(item) && (
        <Icon
          {...button}
          accessibilityLabel="filter"
          name="Tavrin/filter"
          onPress={() => onFilterClick(target)}
          testId={`filter-button-${index}`}
        />
      )}
      <Icon
        {...button}
        accessibilityLabel="delete"
        color={colors.accent}
        name="Tavrin/trash"
        onPress={() => onDeleteItem(target)}
        testId={`delete-button-${index}`}
      />
    </View>
  );
}

const HEIGHT = 48;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      height: HEIGHT,
      marginHorizontal: 2 * metrics.gridStep,
      marginBottom: metrics.gridStep,
      paddingRight: 4,
      borderRadius: 6,
      backgroundColor: colors.panel,
    },
    rowOfCard: { backgroundColor: colors.background },
    title: { flex: 1, justifyContent: 'center', paddingLeft: 2 * metrics.gridStep },
    button: { alignItems: 'center', justifyContent: 'center', width: 44, height: HEIGHT },
  });
