import { AppConstants } from '@/constants/appConstants';
import { useCreateAlertEnvironment } from '@/features/alerts/useCreateAlertEnvironment';
import { ReportItem } from '@/features/reports/components/ReportItem';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey, getSearchResultDataByKey } from '@/features/search/selectors';
import type { ReportKey } from '@/features/search/types';
import { useSearchLoad } from '@/features/search/useSearchLoad';

import type { UnderField } from '../SearchScreenBase';
import { SearchButtons } from './SearchButtons';
import { SearchResults, type SearchResultsProps } from './SearchResults';

type SearchReportResultsProps = UnderField & {
  keyType: ReportKey;
  withSavedSearch?: boolean;
  /** Replaces the card of the report. */
  renderItem?: SearchResultsProps<ReportKey>['renderItem'];
};

const profileCard = { showCreateAlert: false, additionalInfo: { id: AppConstants.PROFILES } };

/** The results among market reports, research reports or profiles. */
export function SearchReportResults({
  keyType,
  withSavedSearch,
  renderItem,
  top,
}: SearchReportResultsProps) {
  useCreateAlertEnvironment({
    dataSelector: getSearchResultDataByKey(keyType),
    loadStateSelector: getSearchResultByKey(keyType),
    loader: useSearchLoad(keyType),
  });
  const card = keyType === KeyType.Profiles ? profileCard : undefined;

  return (
    <SearchResults
      keyField="Id"
      keyType={keyType}
      renderItem={renderItem ?? (({ item }) => <ReportItem {...card} from="search" item={item} />)}
      top={top}
    >
      <SearchButtons keyType={keyType} withSavedSearch={withSavedSearch} />
    </SearchResults>
  );
}
