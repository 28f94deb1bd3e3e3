import { useEffect, useEffectEvent } from 'react';
import { useSelector, useStore } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { toWrittenContentTab } from '@/features/alerts/alertRecord';
import { checkAlert } from '@/features/alerts/slice';
import type { WrittenContentTab } from '@/features/alerts/types';
import { useListAlert } from '@/features/alerts/useListAlert';
import { isBookmarkedSearchLoading } from '@/features/bookmarks/searches/selectors';
import { explainRefusal } from '@/features/news/useNewsAlertPress';
import { getTabName } from '@/features/search/keyTypes';
import { getAlertList, getSearchResultByKey, type SearchRoot } from '@/features/search/selectors';
import { useInFront } from '@/hooks/useInFront';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { useDeleteSavedSearchPrompt } from '../../useDeleteSavedSearchPrompt';
import {
  type FilteredKey,
  type FilterOptions,
  useSearchFilterAndSaveButtons,
} from '../../useSearchFilterAndSaveButtons';

type SearchButtonsProps = FilterOptions & {
  keyType: FilteredKey;
  withSavedSearch?: boolean;
  /** The buttons are over the table of prices. */
  isOverGrid?: boolean;
};

const GRID_PROMPT_WIDTH = 345;

/** The buttons over the results of a tab: filter, save, and for written content the alert bell. */
export function SearchButtons({
  keyType,
  withSavedSearch = true,
  isOverGrid = false,
  ...options
}: SearchButtonsProps) {
  const { onFilterPress, isFilterActive, savedSearch, isAlertDisabled } =
    useSearchFilterAndSaveButtons(keyType, options);
  const isSaving = useSelector(isBookmarkedSearchLoading);
  const askToDelete = useDeleteSavedSearchPrompt();

  const askToSave = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.SaveSearchDialog,
      mode: 'reset',
      params: {
        tab: getTabName(keyType),
        dialogAccessibilityLabel: 'new search dialog',
        titleAccessibilityLabel: 'new search',
        subTitleAccessibilityLabel: 'enter a label name',
      },
    });
  const tab = toWrittenContentTab(keyType);
  const promptWidth = isOverGrid ? GRID_PROMPT_WIDTH : undefined;

  return (
    <>
      <FilterButton
        isActive={isFilterActive}
        onPress={onFilterPress}
        testId={isOverGrid ? 'search-landscape-filter-button' : 'Search-filter-button'}
      />
      {withSavedSearch && (
        <FilterButton
          accessibilityLabel="save search"
          isActive={savedSearch !== undefined}
          isLoading={isSaving}
          onPress={savedSearch ? () => askToDelete(savedSearch, promptWidth) : askToSave}
          position={1}
          testId="Search-favorite-button"
          type={isOverGrid ? ActivityButtonTypes.SaveSearch : ActivityButtonTypes.Bookmark}
        />
      )}
      {tab && <Bell isDisabled={isAlertDisabled} keyType={tab} />}
    </>
  );
}

/**
 * Mounted again for every search and every change of filters. It looks for the matching alert then,
 * once the facets have come, and whenever the reader returns.
 */
function Bell({ keyType, isDisabled }: { keyType: WrittenContentTab; isDisabled: boolean }) {
  const { dispatch, getState } = useStore<SearchRoot>();
  const bell = useListAlert(getAlertList(keyType));
  const { facets, areFacetsComing } = useSelector(getSearchResultByKey(keyType));

  const check = () => void dispatch(checkAlert(getAlertList(keyType)(getState())));
  const look = useEffectEvent(check);
  useEffect(() => look(), [facets, areFacetsComing]);
  useInFront((isReturn) => isReturn && check());

  return (
    <FilterButton
      accessibilityLabel="alert"
      isActive={bell.isActive}
      isDisabled={isDisabled}
      isLoading={bell.isLoading}
      onPress={isDisabled ? explainRefusal : bell.onPress}
      position={2}
      testId={`${getTabName(keyType)}-search-alert-button`}
      type={ActivityButtonTypes.Alert}
    />
  );
}
