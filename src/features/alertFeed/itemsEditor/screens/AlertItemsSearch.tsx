import { type ReactElement, useEffect } from 'react';
import { useStore } from 'react-redux';

import { setSearchHeader } from '@/features/search/actions';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchHeader } from '@/features/search/selectors';
import { SearchButtons } from '@/features/searchArea/components/results/SearchButtons';
import { SearchReportResults } from '@/features/searchArea/components/results/SearchReportResults';
import { SearchResults } from '@/features/searchArea/components/results/SearchResults';
import {
  SearchScreenBase,
  type UnderField,
} from '@/features/searchArea/components/SearchScreenBase';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';

import type { AlertItemRecord, AlertItemsType } from '../alertItems';

type AlertItemsSearchProps = {
  type: AlertItemsType;
  renderItem: (row: { item: AlertItemRecord }) => ReactElement;
};

/** Finds further prices or reports for an alert. */
export function AlertItemsSearch({ type, renderItem }: AlertItemsSearchProps) {
  const { dispatch, getState } = useStore<Parameters<typeof getSearchHeader>[0]>();

  // The search field leaves space for the bars of the search area, which this screen does not have.
  useEffect(() => {
    const showHeader = getSearchHeader(getState());
    dispatch(setSearchHeader({ showHeader: false }));
    return () => void dispatch(setSearchHeader({ showHeader }));
  }, [dispatch, getState]);

  const renderResults = ({ top }: UnderField) =>
    type === 'prices' ? (
      <SearchResults keyField="Symbol" keyType={KeyType.Symbols} renderItem={renderItem} top={top}>
        <SearchButtons
          keyType={KeyType.Symbols}
          locationName={MAIN_ROUTES.AlertItemsEditor}
          withSavedSearch={false}
        />
      </SearchResults>
    ) : (
      <SearchReportResults
        keyType={KeyType.MarketReports}
        renderItem={renderItem}
        top={top}
        withSavedSearch={false}
      />
    );

  return (
    <SearchScreenBase
      renderResults={renderResults}
      searchPlaceholder={t(`alertsEditor.searchPlaceholder.${type}`)}
      withSavedSearch={false}
    />
  );
}
