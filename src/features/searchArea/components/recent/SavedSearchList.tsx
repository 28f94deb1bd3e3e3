import { useRef } from 'react';
import { ScrollView } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { LineItem } from '@/components/rows/LineItem';
import { getSearchKey, type SavedSearch } from '@/features/bookmarks/searches/savedSearch';
import {
  hasBookmarkedSearchFailed,
  isBookmarkedSearchLoading,
} from '@/features/bookmarks/searches/selectors';
import { fetchBookmarkedSearches } from '@/features/bookmarks/searches/slice';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';

import { useOpenSavedSearch } from '../../useOpenSavedSearch';
import { EditSavedItem } from './EditSavedItem';
import { listStyleCreator } from './listStyles';
import type { EditMode } from './useEditMode';

type SavedSearchListProps = {
  searches: readonly SavedSearch[];
  editMode: EditMode;
  focusToInput: () => void;
  onCancelPress: () => void;
  onRenamingChange: (isRenaming: boolean) => void;
};

export function SavedSearchList({
  searches,
  editMode,
  focusToInput,
  onCancelPress,
  onRenamingChange,
}: SavedSearchListProps) {
  const styles = useThemeStyle(listStyleCreator);
  const list = useRef<ScrollView>(null);
  const open = useOpenSavedSearch();
  const dispatch = useDispatch();
  const isLoading = useSelector(isBookmarkedSearchLoading);
  const hasFailed = useSelector(hasBookmarkedSearchFailed);

  if (searches.length === 0 && isLoading) return <Loader style={styles.list} />;
  if (searches.length === 0 && hasFailed) {
    return (
      <FailedLoad
        onRetry={() => dispatch(fetchBookmarkedSearches())}
        testId="saved-searches-error"
      />
    );
  }
  if (searches.length === 0) {
    const title = t('search.savedSearch.placeholderText');
    return (
      <Empty
        buttonText={t('search.savedSearch.placeholderLink')}
        message=""
        onPress={focusToInput}
        testId={title}
        title={title}
      />
    );
  }

  return (
    <ScrollView
      contentContainerStyle={styles.savedRows}
      keyboardShouldPersistTaps="handled"
      ref={list}
      style={styles.list}
    >
      {searches.map((saved) =>
        editMode.isEditMode ? (
          <EditSavedItem
            key={getSearchKey(saved)}
            editMode={editMode}
            item={saved}
            onBlur={() => onRenamingChange(false)}
            onCancelPress={onCancelPress}
            onFocus={(y) => {
              list.current?.scrollTo({ y, animated: true });
              onRenamingChange(true);
            }}
          />
        ) : (
          <LineItem
            key={getSearchKey(saved)}
            contentContainerStyle={styles.savedRow}
            onPress={() => open(saved)}
            rightIcon="Tavrin/arrow"
            subTitle={saved.searchString}
            testId="saved-search"
            title={saved.name}
            titleStyle={styles.label}
          />
        ),
      )}
    </ScrollView>
  );
}
