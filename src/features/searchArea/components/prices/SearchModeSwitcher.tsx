import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { DisplayOptionsDropdown } from '@/components/inputs/DisplayOptionsDropdown';
import { LoadType } from '@/constants/contentEnums';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey } from '@/features/search/selectors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { ResultCount } from '../results/ResultCount';

export type DisplayMode = 'default' | 'table';

type SearchModeSwitcherProps = { mode: DisplayMode; onSelect: (mode: DisplayMode) => void };

/** The bar above the prices on a tablet: their view mode, and their number. */
export function SearchModeSwitcher({ mode, onSelect }: SearchModeSwitcherProps) {
  const { totalResults, loadType, error } = useSelector(getSearchResultByKey(KeyType.Symbols));

  return (
    <View style={styles.bar}>
      <DisplayOptionsDropdown
        items={[
          { value: 'default', name: t('search.subMenu.default') },
          { value: 'table', name: t('search.subMenu.table') },
        ]}
        menuWidth={135}
        onSelect={onSelect}
        title={t('search.subMenu.title')}
        value={mode}
      />
      {loadType !== LoadType.Load && !(error && totalResults === 0) && (
        <ResultCount count={totalResults} testId="search-results-count" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: metrics.gridStep,
  },
});
