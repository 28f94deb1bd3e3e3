import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  ScrollView,
  StyleSheet,
  type TextInput as NativeTextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { ActionButtonList } from '@/components/buttons/ActionButtonList';
import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Dialog, type DialogProps } from '@/components/dialogs/Dialog';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import { TextInput } from '@/components/inputs/TextInput';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { KindRoot } from '@/features/bookmarks/records/createRecordKind';
import {
  getSearchKey,
  isSameLabel,
  type SavedSearch,
} from '@/features/bookmarks/searches/savedSearch';
import { getSaveSearch, hasBookmarkedSearchFailed } from '@/features/bookmarks/searches/selectors';
import {
  fetchBookmarkedSearches,
  savedSearches,
  saveFavoriteSearch,
} from '@/features/bookmarks/searches/slice';
import { constructSavedSearchApiFacetFilter } from '@/features/search/facetPayloads';
import { getKeyTypeByTabName } from '@/features/search/keyTypes';
import { getSearchResultByKey, type SearchRoot } from '@/features/search/selectors';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useSaveStage } from '@/hooks/useSaveStage';
import type { Overlays, SearchTab } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { untilKept } from '@/store/untilKept';
import type { UserRoot } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

type SaveSearchParams = Pick<
  DialogProps,
  'dialogAccessibilityLabel' | 'titleAccessibilityLabel' | 'subTitleAccessibilityLabel'
> & {
  /** The tab whose search is saved. */
  tab: SearchTab;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.SaveSearchDialog]: SaveSearchParams;
  }
}

/** By then the dialog has stopped moving. */
const FOCUS_DELAY_MS = 600;
const COMPACT_HEIGHT = 600;

function useLayout() {
  const { width, height } = useWindowDimensions();
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  const isCompact = height <= COMPACT_HEIGHT;
  const isWide = isTablet && (isLandScape ? width > 800 : width >= 616);
  const phoneOffset = isLandScape || isCompact ? 100 : 130;
  return {
    isLandScape,
    isCompact,
    customWidth: isWide ? (isLandScape ? 800 : 600) : undefined,
    customKeyboardOffset: isTablet && isLandScape ? 180 : phoneOffset,
  };
}

/** Saves the search of a tab with a new label, or replaces a saved one. */
export function SaveSearchDialog({
  tab,
  visible,
  onDismiss,
  ...labels
}: SaveSearchParams & OverlayProps) {
  const store = useStore<SearchRoot & KindRoot<'searches'> & UserRoot>();
  const searches = useSelector(getSaveSearch);
  const { isLandScape, isCompact, ...size } = useLayout();
  const field = useRef<NativeTextInput>(null);
  const [text, setText] = useState('');
  const [replaced, setReplaced] = useState<SavedSearch>();

  useEffect(() => {
    if (!visible) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS);
    return () => {
      clearTimeout(timer);
      Keyboard.dismiss();
    };
  }, [visible, isLandScape]);

  useEffect(() => {
    if (hasBookmarkedSearchFailed(store.getState()))
      store.dispatch(fetchBookmarkedSearches({ silent: true }));
  }, [store]);

  const { stage, isSaving, begin } = useSaveStage(() => onDismiss());
  /** The new search is in the list, too, until it is refused. */
  const isListed = stage === 'running' || stage === 'done';

  const isNew = replaced === undefined;
  const isTaken =
    !isListed && text.trim() !== '' && searches.some(({ name }) => isSameLabel(name, text));
  const isDisabled = isListed || (isNew && (isTaken || text.trim() === ''));

  const save = () => {
    const key = getKeyTypeByTabName(tab);
    const { searchText, facetFilters, facets, filters } = getSearchResultByKey(key)(
      store.getState(),
    );
    const criterias = constructSavedSearchApiFacetFilter(facetFilters, facets, filters, key);
    store.dispatch(
      saveFavoriteSearch({
        label: replaced?.name ?? text.trim(),
        tab,
        searchText,
        criterias,
        replaced,
      }),
    );
    void untilKept(store, savedSearches.selectors.getState).then(begin());
  };

  const renderChoice = (saved: SavedSearch | undefined, testId: string) => (
    <RadioFilterItem
      key={saved && getSearchKey(saved)}
      contentContainerStyle={isCompact && styles.compactChoice}
      isSelected={(replaced && getSearchKey(replaced)) === (saved && getSearchKey(saved))}
      onPress={() => setReplaced(saved)}
      onToggle={() => setReplaced(saved)}
      style={styles.choice}
      testId={testId}
      title={saved?.name ?? t('search.savedSearch.newSearch')}
    />
  );

  return (
    <Dialog
      {...labels}
      {...size}
      onDismiss={() => onDismiss()}
      title={t('search.savedSearch.newSearch')}
      titleContainerStyle={[styles.title, isCompact && styles.compactTitle]}
      visible={visible}
    >
      <View style={isLandScape && styles.columns}>
        <View style={isLandScape && styles.column}>
          {renderChoice(undefined, 'new-search-toggle')}
          <TextInput
            containerStyle={[styles.field, !isNew && styles.faded]}
            description={t('search.savedSearch.labelText')}
            editable={isNew}
            error={isTaken ? t('search.savedSearch.errorText') : ''}
            innerRef={field}
            inputStyle={styles.input}
            maxLength={AppConstants.MAX_INPUT_CHARS}
            onChangeText={setText}
            onSubmitEditing={isDisabled ? undefined : save}
            placeholder={t('search.savedSearch.placeholder')}
            testId="search-label-input"
            value={text}
          />
        </View>
        <View style={isLandScape && styles.column}>
          <Text isBold brandColor="label" style={styles.heading}>
            {t('search.savedSearch.title', { count: searches.length })}
          </Text>
          <ScrollView keyboardShouldPersistTaps="handled" style={{ height: isCompact ? 100 : 150 }}>
            {searches.map((saved, index) =>
              renderChoice(saved, `saved-search-item-toggle#${index}`),
            )}
          </ScrollView>
        </View>
      </View>
      <ActionButtonList
        actions={[
          {
            title: t('common.cancel'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'cancel-button',
            onPress: () => onDismiss(),
          },
          {
            title: t('search.savedSearch.saveButton'),
            type: ActionButtonType.Danger,
            testId: 'save-button',
            disabled: true,
            loading: isSaving,
            onPress: save,
          },
        ]}
        disabled={isDisabled}
        handleOnPressCreator={(onPress) => onPress}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: metrics.gridStep },
  compactTitle: { paddingBottom: metrics.gridStep },
  columns: { flexDirection: 'row', gap: 3 * metrics.gridStep },
  column: { flex: 1 },
  choice: { marginLeft: -2 * metrics.gridStep, borderBottomWidth: 0 },
  compactChoice: { minHeight: 38 },
  field: { marginBottom: 3 * metrics.gridStep },
  input: { paddingVertical: metrics.gridStep },
  faded: { opacity: 0.6 },
  heading: { marginVertical: metrics.gridStep },
});
