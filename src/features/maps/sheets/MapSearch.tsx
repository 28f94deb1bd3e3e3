import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { RetryLine } from '@/components/feedback/RetryLine';
import { SearchInput } from '@/components/inputs/SearchInput';
import { Icon } from '@/components/pictures/Icon';
import { LineItem } from '@/components/rows/LineItem';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { trackMapTextSearch } from '@/services/usage/mapEvents';
import { metrics } from '@/theme/metrics';
import { toWords } from '@/utils/straightenQuotes';

import type { MapSearchType } from '../constants';
import { toRecentSearch, updateRecentSearch } from '../slice';
import type { MapContainerInfo, RecentMapSearch, SearchResultNode } from '../types';
import { useGeoMapsSearch } from '../useGeoMapsSearch';
import { useMapState, useMapValue } from '../useMapState';

type MapSearchProps = {
  containerInfo: MapContainerInfo;
  userAction: MapSearchType;
  /** Starts the search at once, with the initial text or without any. */
  startsAtOnce: boolean;
  text: string;
  onChangeText: (text: string) => void;
  renderResults: (nodes: SearchResultNode[]) => ReactNode;
};

const LOADER_FOCUS_DELAY = 500;

/** The first page of the search sheet. */
export function MapSearch({
  containerInfo,
  userAction,
  startsAtOnce,
  text,
  onChangeText,
  renderResults,
}: MapSearchProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { target, read, update } = useMapState(containerInfo);
  const { fetchSearch, clearData, isSearchloading, hasSearched } = useGeoMapsSearch(containerInfo);
  const results = useMapValue(containerInfo, 'searchResultData');
  const lacksResults = useMapValue(containerInfo, 'lacksResults');
  const hasMoreResults = useMapValue(containerInfo, 'hasMoreResults');
  const recent = useMapValue(containerInfo, 'recentSearch').map(toRecentSearch);
  const hasLayers = useMapValue(containerInfo, 'selectedLayers').length > 0;
  const [isFocused, setIsFocused] = useState(false);
  const words = toWords(text);

  const remember = (data: RecentMapSearch) => dispatch(updateRecentSearch({ ...target, data }));

  function type(next: string) {
    Observable.notify(`update_search_text_${containerInfo.containerId}`, toWords(next));
    onChangeText(next);
  }

  async function search(searchValue: string) {
    setTimeout(() => Observable.notify(FocusTopics.LOADER_FOCUS), LOADER_FOCUS_DELAY);
    void trackMapTextSearch(read().selectedMapLayers, searchValue);
    const found = (await fetchSearch({ searchValue, userAction }))?.results[0];
    if (found) remember({ name: searchValue, layer: found.name });
  }

  function submit(searchText: string) {
    update({ searchText });
    void search(searchText);
  }

  function repeat(entry: RecentMapSearch) {
    type(entry.name);
    remember(entry);
    void search(entry.name);
  }

  function searchAgain() {
    if (words) submit(words);
    else void fetchSearch({ searchValue: '', userAction });
  }

  const start = useEffectEvent(() => {
    if (startsAtOnce && hasLayers) searchAgain();
  });
  useEffect(() => start(), []);

  function renderBody() {
    if (isSearchloading) return <Loader style={styles.fill} />;
    if (results.length > 0) {
      return (
        <>
          {lacksResults && <RetryLine message={t('maps.someLayersFailed')} onRetry={searchAgain} />}
          {hasMoreResults && (
            <Text brandColor="label" style={styles.note}>
              {t('maps.moreResults')}
            </Text>
          )}
          {renderResults(results)}
        </>
      );
    }
    if (hasSearched && lacksResults)
      return <FailedLoad onRetry={searchAgain} testId="map-search" />;
    if (hasSearched)
      return <Empty message={t(`maps.searched.${userAction}`)} title={t('maps.noSearchData')} />;
    if (words || isFocused || recent.length === 0) return null;
    return (
      <ScrollView keyboardShouldPersistTaps="handled">
        <TextSeparator label={t('search.recentSeparator')} testId="recent-search" />
        {recent.map((entry) => (
          <LineItem
            key={`${entry.name}/${entry.layer}`}
            onPress={() => repeat(entry)}
            renderLeft={() => (
              <Icon color={colors.label} name="FontAwesome5/clock" size={20} style={styles.clock} />
            )}
            subTitle={entry.layer}
            testId={`filter-item-${entry.name}`}
            title={entry.name}
          />
        ))}
      </ScrollView>
    );
  }

  if (!hasLayers) return <Empty message={t('maps.warningNoSelection')} />;
  return (
    <KeyboardAvoidingView keyboardVerticalOffset={160} style={styles.fill}>
      <SearchInput
        onBlur={() => setIsFocused(false)}
        onChangeText={type}
        onCleanItems={clearData}
        onClearPress={clearData}
        onFocus={() => {
          clearData();
          setIsFocused(true);
        }}
        onSearch={submit}
        placeholder={t('maps.search.searchMap')}
        style={styles.search}
        value={text}
      />
      {renderBody()}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { marginHorizontal: 2 * metrics.gridStep, marginVertical: metrics.gridStep },
  note: { marginHorizontal: 2 * metrics.gridStep, marginVertical: metrics.gridStep },
  clock: { marginLeft: 2 * metrics.gridStep },
});
