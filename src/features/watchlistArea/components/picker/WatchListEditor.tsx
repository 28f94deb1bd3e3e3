import { useIsFocused } from '@react-navigation/native';
import { use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector, useStore } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { SearchInput } from '@/components/inputs/SearchInput';
import { Text } from '@/components/text/Text';
import { fetchRecentViewedSymbols } from '@/features/watchlists/slice';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { ShowingContext, useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import {
  getChosenSymbols,
  getIsRecentViewedSymbolsLoading,
  getSelectedSymbolsCount,
  type SymbolPickerRoot,
} from '../../picker/selectors';
import { clearSelectedSymbols, toggleSymbols } from '../../picker/slice';
import type { PickerProps } from './pickerTypes';
import { RecentlyViewedSymbols } from './RecentlyViewedSymbols';
import { SearchSymbols } from './SearchSymbols';

const everything = { showCheckBox: true, showFilter: true, showChart: true, showPrice: true };

function SelectedSymbolsHeader() {
  const styles = useThemeStyle(styleCreator);
  const count = useSelector(getSelectedSymbolsCount);
  return (
    <View style={styles.header}>
      <Text isBold style={styles.title} testId="selects-symbols-to-include" type="header">
        {t('watchlist.editor.selectSymbols')}
      </Text>
      <Text testId={count === 1 ? 'one-symbole-selected' : `${count}-symbols-selected`}>
        {t('watchlist.editor.symbolsSelected', { count })}
      </Text>
    </View>
  );
}

/** Lets the user choose symbols, from those viewed last or by a search. */
export function WatchListEditor({
  targetWatchlist,
  viewConfig = everything,
  callback,
}: Partial<PickerProps>) {
  const styles = useThemeStyle(styleCreator);
  const { dispatch, getState } = useStore<SymbolPickerRoot>();
  const isSetAside = useIsSetAside();
  const isFocused = useIsFocused() && !isSetAside;
  const { isTablet } = useTabletContext();
  const isLoadingRecent = useSelector(getIsRecentViewedSymbolsLoading);
  const [text, setText] = useState('');
  const [isTyping, setIsTyping] = useState(false);
  /** The submitted search text; undefined as soon as the user goes on typing. */
  const [submitted, setSubmitted] = useState('');
  const hasChosen = useSelector((state: SymbolPickerRoot) => getChosenSymbols(state).length > 0);
  const isSheet = use(ShowingContext) !== undefined;
  useUnsavedWork(isSheet && (Boolean(text) || hasChosen));

  // All pickers share one selection, so each keeps its own while another screen is in front. It is
  // back before the prices viewed last are ticked, which happens only if there is none.
  const ticked = useRef<PriceSymbol[]>([]);
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    dispatch(toggleSymbols({ symbols: ticked.current, isChecked: true }));
    return () => {
      ticked.current = getChosenSymbols(getState());
      dispatch(clearSelectedSymbols());
    };
  }, [isFocused, dispatch, getState]);

  const targetKey = targetWatchlist?.key;
  useEffect(() => {
    if (isFocused && targetKey) dispatch(fetchRecentViewedSymbols(targetKey));
  }, [isFocused, targetKey, dispatch]);

  const changeText = (next: string) => {
    setText(next);
    setSubmitted('');
  };
  const clear = () => changeText('');

  const renderBody = () => {
    const picker = { targetWatchlist, viewConfig, callback };
    if (submitted) return <SearchSymbols {...picker} searchText={submitted} />;
    if (isTyping || text.trim()) return null;
    return isLoadingRecent ? <Loader style={styles.fill} /> : <RecentlyViewedSymbols {...picker} />;
  };

  return (
    <View style={styles.fill}>
      {viewConfig.showCheckBox && <SelectedSymbolsHeader />}
      <SafeAreaView edges={['left', 'right']} style={styles.fill}>
        <SearchInput
          onBlur={() => setIsTyping(false)}
          onChangeText={changeText}
          onCleanItems={clear}
          onClearPress={clear}
          onFocus={() => {
            setIsTyping(true);
            setSubmitted('');
          }}
          onSearch={setSubmitted}
          placeholder={t(isTablet ? 'search.title' : 'watchlist.search.placeholder')}
          style={styles.field}
          value={text}
        />
        {renderBody()}
      </SafeAreaView>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    header: {
      alignItems: 'center',
      paddingVertical: metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      backgroundColor: colors.panel,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
    },
    title: { textAlign: 'center' },
    field: { margin: 2 * metrics.gridStep },
  });
