import { useIsFocused } from '@react-navigation/native';
import {
  type ComponentRef,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FlatList } from '@/components/lists/FlatList';
import { useRowBlocks } from '@/components/lists/useRowBlocks';
import { SelectSymbolItem } from '@/components/rows/SelectSymbolItem';
import { Text } from '@/components/text/Text';
import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useTopic } from '@/hooks/useTopic';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

import { getHowTo } from '../getHowTo';
import { saveNewCalculation } from '../slice';
import { type Pickable, useNewCalculation } from '../useNewCalculation';

type NewCalculationScreenProps<Item> = {
  /** The rows to choose from. */
  data?: readonly Item[];
  /** "searchPrices" for prices; none for the series of a template. */
  type?: string;
  /** What a screen reader calls the box of a row. */
  getLabel: (item: Item) => string | undefined;
  /** Draws the row as in its own list. It cannot be pressed here. */
  renderRow: (item: Item) => ReactNode;
};

function NewCalculationHeader() {
  const styles = useThemeStyle(styleCreator);
  const banner = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (isIOS) void setAccessibilityFocusOnElement(banner.current, 0);
  }, []);

  return (
    <View accessible ref={banner} style={styles.bar}>
      <Text isBold>{t('newCalculation.selectSymbols')}</Text>
    </View>
  );
}

type ResetProps = { getCount: number; symbols: readonly unknown[]; handleResetPress: () => void };

function NewCalculationResetAction({ getCount, symbols, handleResetPress }: ResetProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <View style={styles.bar}>
      <Text
        accessibilityLabel="reset"
        accessibilityRole="button"
        brandColor="link"
        onPress={handleResetPress}
        testId="reset"
      >
        {t('analyticsTemplate.menuOptions.reset')}
      </Text>
      <Text brandColor="label">
        {t('common.calculation.selectedSymbolsCount', {
          count: getCount,
          totalCount: symbols.length,
        })}
      </Text>
    </View>
  );
}

/** Lets the user tick the symbols of a new calculation; its header leads on to the editor. */
export function NewCalculationScreen<Item extends Pickable>({
  data = [],
  type,
  getLabel,
  renderRow,
}: NewCalculationScreenProps<Item>) {
  const styles = useThemeStyle(styleCreator);
  const dispatch = useDispatch();
  const marginTop = useHeaderHeight({ isHeader: true });
  const isFocused = useIsFocused();
  const { checkForType, showCalcMessage } = useNewCalculation({ type });
  const [items] = useState(data);
  /** The places of the ticked rows, from the top down. */
  const [ticks, setTicks] = useState<readonly number[]>([]);

  // The search and a template may both have this screen open, and the store may contain the choice
  // of an earlier run. It always has the choice of the screen in front.
  const save = useEffectEvent(() => {
    const symbols = ticks.map((place) => checkForType(items[place]));
    dispatch(saveNewCalculation(symbols.length > 0 ? { symbols } : {}));
  });
  useEffect(() => {
    if (isFocused) save();
  }, [isFocused, ticks]);
  useEffect(() => () => void dispatch(saveNewCalculation({})), [dispatch]);
  useTopic(chartCalcObservableMap.AdChart.ApplyCustomCurve, showCalcMessage);

  const toggle = (symbol: string) => {
    // If several rows have the same symbol, the first one is used.
    const place = items.findIndex((item) => checkForType(item) === symbol);
    setTicks((before) =>
      before.includes(place)
        ? before.filter((other) => other !== place)
        : [...before, place].sort((one, other) => one - other),
    );
  };

  const blocks = useRowBlocks(items, (item, place) => (
    <SelectSymbolItem
      key={place}
      isActive
      checked={ticks.includes(place)}
      label={getLabel(item)}
      onPress={toggle}
      symbol={checkForType(item)}
    >
      <View pointerEvents="none">{renderRow(item)}</View>
    </SelectSymbolItem>
  ));

  const emptyTitle = t('analyticsTemplate.emptyTitle');
  return (
    <SafeAreaView edges={['left', 'right']} style={[styles.fill, { marginTop }]}>
      <NewCalculationHeader />
      {items.length === 0 ? (
        <Empty
          accessibilityLabel={emptyTitle}
          message={type === 'searchPrices' ? getHowTo() : t('analyticsTemplate.emptyMessage')}
          testId="new-calculation-empty"
          title={emptyTitle}
        />
      ) : (
        <>
          <NewCalculationResetAction
            getCount={ticks.length}
            handleResetPress={() => setTicks([])}
            symbols={items}
          />
          <FlatList
            {...blocks}
            contentContainerStyle={styles.content}
            extraData={ticks}
            style={styles.fill}
          />
        </>
      )}
    </SafeAreaView>
  );
}

const step = metrics.gridStep;
const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    bar: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingVertical: 1.5 * step,
      paddingHorizontal: 2 * step,
      borderBottomWidth: 1,
      borderBottomColor: colors.fadeLine,
      backgroundColor: colors.panel,
    },
    content: { padding: 2 * step, paddingBottom: metrics.bottomBarHeight + 2 * step },
  });
