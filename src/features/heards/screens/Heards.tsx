import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { RenderRow } from '@/components/lists/listTypes';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { HeardItem } from '../components/HeardItem';
import { HeardsPlayController } from '../components/HeardsPlayController';
import { HeardsPureComponent } from '../components/HeardsPureComponent';
import { NewHeardsBar } from '../components/NewHeardsBar';
import { createListKeeper } from '../createListKeeper';
import type { FlowState } from '../createLiveList';
import { getHeardsState, setHeardsFilters } from '../slice';
import { useHeards } from '../useHeards';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Heards]: undefined;
  }
}

const renderItem: RenderRow<HeardRecord> = ({ item }) => (
  <HeardItem item={item} style={styles.card} />
);

const keeper = createListKeeper<HeardRecord>();

/** The live heards of the market. The user can pause them to read. */
function HeardsScreen() {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const headerHeight = useHeaderHeight({ withTabBar: false });
  const moveHeader = useScrollingHeader();
  const heards = useHeards(useSelector(getHeardsState), undefined, keeper);
  const { flowState, pauseData } = heards.heardsState;
  const isPaused = flowState === 'pause';

  const toggle = (streamingStatus: FlowState) => {
    resetHeaderAnimation();
    heards.list.toggleFlowState(streamingStatus);
    dispatch(setHeardsFilters({ streamingStatus }));
  };

  // While the list is paused the header stays, with the waiting heards below it.
  return (
    <View style={[styles.fill, isPaused && { paddingTop: headerHeight }]}>
      {isPaused && <NewHeardsBar data={pauseData} onExpandPress={() => toggle('play')} />}
      <View style={styles.fill}>
        <HeardsPureComponent
          estimatedItemSize={130}
          heards={heards}
          isShown={isFocused}
          onFilterApplied={(payload) => dispatch(setHeardsFilters(payload))}
          onScroll={isPaused ? undefined : moveHeader}
          renderItem={renderItem}
          topInset={isPaused ? 0 : headerHeight}
        />
      </View>
      <HeardsPlayController newCount={pauseData.length} onToggle={toggle} state={flowState} />
    </View>
  );
}

export const Heards = SafeAreaViewHOC(HeardsScreen);

function HeardsRightActions() {
  const { renderIcon } = useFavorites({ id: 'heards', route: MAIN_ROUTES.Heards });
  return renderIcon({ name: 'Heards' });
}

export const getHeardsOptions = (input: HeaderInput<typeof MAIN_ROUTES.Heards>) =>
  createHeaderOptions(input, {
    title: t('heards.title'),
    right: <HeardsRightActions />,
    hasShadow: true,
  });

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { marginTop: 1.5 * metrics.gridStep },
});
