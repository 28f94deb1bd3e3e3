import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { KeyType } from '@/features/search/keyTypes';
import { isFacetFilterVisible } from '@/features/search/selectors';
import { useTabletContext } from '@/hooks/context/useTabletContext';

import { SearchButtons } from '../results/SearchButtons';
import { SearchResults } from '../results/SearchResults';
import type { UnderField } from '../SearchScreenBase';
import { SearchSymbolItem } from './SearchSymbolItem';

/** The prices that were found, as a list. */
export function SearchSymbolsResults({ top }: UnderField) {
  const { isTablet } = useTabletContext();
  const hasFacets = useSelector(isFacetFilterVisible);

  return (
    <SearchResults
      keyField="Symbol"
      keyType={KeyType.Symbols}
      renderItem={({ item }) => <SearchSymbolItem isFromSearch item={item} />}
      top={top}
      withCount={!isTablet}
    >
      {hasFacets && <SearchButtons keyType={KeyType.Symbols} locationName={AppConstants.PRICES} />}
    </SearchResults>
  );
}
