import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { createSearchSymbolsSelector } from '../../picker/selectors';
import { suggestSymbols } from '../../picker/slice';
import type { PickerProps } from './pickerTypes';
import { SelectableSymbolItem } from './SelectableSymbolItem';

const { RECENT_SYMBOL_COUNT_MOBILE, RECENT_SYMBOL_COUNT_TABLET } = AppConstants;

/** The prices that were viewed last, all ticked at first. */
export function RecentlyViewedSymbols({ targetWatchlist, ...row }: PickerProps) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { isTablet } = useTabletContext();
  const { getWLRecentViewedSymbols } = createSearchSymbolsSelector(targetWatchlist?.key);
  const recent = useSelector(getWLRecentViewedSymbols);
  const symbols = recent.slice(
    0,
    isTablet ? RECENT_SYMBOL_COUNT_TABLET : RECENT_SYMBOL_COUNT_MOBILE,
  );

  const codes = symbols.map((item) => item.Symbol).join();
  const isTicking = isFocused && row.viewConfig.showCheckBox;
  const tickAll = useEffectEvent(() => dispatch(suggestSymbols(symbols)));
  useEffect(() => {
    if (isTicking && codes) tickAll();
  }, [isTicking, codes]);

  if (symbols.length === 0) return null;
  return (
    <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <Text isBold isHeaderView brandColor="label" style={styles.title} testId="recently-viewed">
        {t('watchlist.recentlyViewed')}
      </Text>
      {symbols.map((item) => (
        <SelectableSymbolItem key={item.Symbol} {...row} item={item} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: metrics.bottomBarHeight },
  title: { marginBottom: 1.5 * metrics.gridStep, fontSize: 12, textTransform: 'uppercase' },
});
