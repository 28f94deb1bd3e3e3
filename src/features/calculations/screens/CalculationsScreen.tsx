import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { fetchCalculationDetails, fetchFxUomConfigDetails } from '@/features/charts/actions';
import { searchFilterType } from '@/features/charts/calculationKinds';
import {
  getCalculationRemoteData,
  getChartCurrency,
  hasCalculationAPIFailed,
  isCalculationAPILoading,
} from '@/features/charts/selectors';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { t } from '@/i18n/t';
import type { Calculation } from '@/records/series/types';
import { offlineError } from '@/services/http/callEnd';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

import { getHowTo } from '../getHowTo';
import { openEditor } from '../openEditor';
import { getEditMode, isUpdateProgress } from '../selectors';
import { deleteCalculationItem, setCalculationsEditMode } from '../slice';
import { CalculationItem } from './CalculationItem';

/** The user's saved calculations: to plot, to change and to delete. */
export function CalculationsScreen() {
  const dispatch = useDispatch();
  const calculations = useSelector(getCalculationRemoteData);
  const isLoading = useSelector(isCalculationAPILoading);
  const hasFailed = useSelector(hasCalculationAPIFailed);
  const isUpdating = useSelector(isUpdateProgress);
  const editMode = useSelector(getEditMode);
  const lacksCurrencies = useSelector(getChartCurrency).length === 0;
  const { hasPriceAssessmentsEnabled: hasPrices } = useSelector(getUserFlags);
  const { isOfflineMode } = useOfflineModeInfo();
  const top = useHeaderHeight();
  const moveHeader = useScrollingHeader();
  const isFocused = useIsFocused();

  // A calculation may have been saved since, here or on another device.
  useInFront((isReturn) => {
    const silent = isReturn && calculations.length > 0;
    if (!isOfflineMode) dispatch(fetchCalculationDetails({ silent }));
  });

  useEffect(() => {
    if (isFocused && lacksCurrencies) dispatch(fetchFxUomConfigDetails());
  }, [dispatch, isFocused, lacksCurrencies]);

  useEffect(() => {
    if (isFocused) return () => void dispatch(setCalculationsEditMode(false));
  }, [dispatch, isFocused]);

  const manage = (item: Calculation) => {
    dispatch(setCalculationsEditMode(false));
    openEditor({
      title: t('contextMenuOptions.advancedChart.editCalculation'),
      filterName: searchFilterType.editCalulation,
      symbols: item.symbols,
      editItem: item,
    });
  };

  if (isLoading) return <Loader style={styles.fill} />;
  if (isOfflineMode) return <Error error={offlineError} />;
  if (hasFailed && calculations.length === 0) {
    return (
      <FailedLoad onRetry={() => dispatch(fetchCalculationDetails())} testId="calculations-error" />
    );
  }
  if (calculations.length === 0) {
    return (
      <Empty
        message={hasPrices ? getHowTo() : ''}
        testId="calculations-empty"
        title={t('calculation.list.empty.emptyContent')}
      />
    );
  }
  return (
    <SafeAreaView edges={['left', 'right']} style={styles.fill}>
      <PagingFlatList
        contentContainerStyle={[styles.content, { paddingTop: top + 2 * metrics.gridStep }]}
        data={calculations}
        errorTestId="calculations-error"
        keyField="id"
        onLoad={() => dispatch(fetchCalculationDetails())}
        onScroll={editMode ? undefined : moveHeader}
        progressViewOffset={top}
        renderItem={({ item }) => (
          <CalculationItem
            editMode={editMode}
            handleEdit={manage}
            item={item}
            onDelete={(deleted) => dispatch(deleteCalculationItem(deleted))}
          />
        )}
      />
      {/* Above the list, which stays where the reader has scrolled it. */}
      {isUpdating && (
        <View style={styles.loader}>
          <Loader />
        </View>
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loader: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  content: {
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight + 2 * metrics.gridStep,
  },
});
