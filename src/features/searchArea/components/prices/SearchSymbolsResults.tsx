import { AppConstants } from '@/constants/appConstants';
import { KeyType } from '@/features/search/keyTypes';
import { useTabletContext } from '@/hooks/context/useTabletContext';

import { SearchButtons } from '../results/SearchButtons';
import { SearchResults, type SearchResultsProps } from '../results/SearchResults';
import type { UnderField } from '../SearchScreenBase';
import { SearchSymbolItem } from './SearchSymbolItem';

type SearchSymbolsResultsProps = UnderField &
  Pick<SearchResultsProps<typeof KeyType.Symbols>, 'renderTable'>;

/** The prices that were found, as a list or a table. */
export function SearchSymbolsResults({ top, renderTable }: SearchSymbolsResultsProps) {
  const { isTablet } = useTabletContext();

  return (
    <SearchResults
      keyField="Symbol"
      keyType={KeyType.Symbols}
      renderItem={({ item }) => <SearchSymbolItem isFromSearch item={item} />}
      renderTable={renderTable}
      top={top}
      withCount={!isTablet}
    >
      <SearchButtons keyType={KeyType.Symbols} locationName={AppConstants.PRICES} />
    </SearchResults>
  );
}
