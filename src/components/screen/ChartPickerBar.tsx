import { useIsFocused } from '@react-navigation/native';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useBackButton } from '@/hooks/useBackButton';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

/** The part of the app that gives the texts. */
type Area = 'topicPage' | 'analyticsTemplate';

type ChartPickerBarProps = {
  ref?: Ref<View>;
  area: Area;
  /** How many symbols are ticked. */
  count: number;
  onReset: () => void;
};

/**
 * The bar above a list in which symbols for a chart are ticked. Only Done and Cancel lead out of
 * it.
 */
export function ChartPickerBar({ ref, area, count, onReset }: ChartPickerBarProps) {
  const colors = useAppColors();
  const isFocused = useIsFocused();
  useBackButton(() => true, isFocused);

  return (
    <View ref={ref} style={[styles.bar, { backgroundColor: colors.panel }]}>
      <View style={styles.titles}>
        <Text isBold accessibilityLabel="select symbols to chart" testId="select-symbols-to-chart">
          {t(`${area}.menuOptions.selectSymbols`)}
        </Text>
        <Text brandColor="label">{t(`${area}.menuOptions.symbolsSelected`, { count })}</Text>
      </View>
      <Text
        accessibilityLabel="reset"
        accessibilityRole="button"
        brandColor="link"
        hitSlop={metrics.hitSlopExtraSmall}
        onPress={onReset}
        testId="reset"
      >
        {t(`${area}.menuOptions.reset`)}
      </Text>
    </View>
  );
}

type ChartPickerExitProps = { area: Area; name: 'done' | 'cancel'; onPress: () => void };

/** Done or Cancel, in the header above that list. */
export function ChartPickerExit({ area, name, onPress }: ChartPickerExitProps) {
  return (
    <Text
      accessibilityLabel={name}
      accessibilityRole="button"
      brandColor="link"
      onPress={onPress}
      style={styles.link}
      testId={`selector-header-${name}`}
    >
      {t(`${area}.menuOptions.${name}`)}
    </Text>
  );
}

const padding = { paddingVertical: metrics.gridStep, paddingHorizontal: 2 * metrics.gridStep };

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', ...padding },
  titles: { flex: 1 },
  link: padding,
});
