import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { LoadType } from '@/constants/contentEnums';
import { fetchPriceProfile, renewChart } from '@/features/prices/actions';
import { createPriceProfileSelectors, type PriceProfilesRoot } from '@/features/prices/selectors';
import { hideOverlayManager } from '@/features/workspace/sheetHosts';
import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps, MiniWidgetProps } from '@/features/workspace/widgetProps';
import { useOverlayHandlers } from '@/hooks/useOverlayHandlers';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { isNotFound, isRefusal } from '@/services/http/callEnd';
import { metrics } from '@/theme/metrics';
import { list, record, text } from '@/utils/shape';

import { Summary } from '../components/summary/Summary';
import { defaultSnapShotFields } from '../metaRows';
import { useLivePrice } from '../useLivePrice';
import { SnapshotEmptyState } from './SnapshotEmptyState';
import { useSymbolSnapShot } from './useSymbolSnapShot';

const symbolShape = record<{ name?: string }>({ name: text });

/** One price with the fields that the user has chosen, in full or on its card. */
export function SymbolSnapshotWidget(props: AnyWidgetProps) {
  const { widgetTabData, isMiniView = false } = props;
  const store = useStore<PriceProfilesRoot>();
  const { isActive, saveData } = useWidget(props);
  const name = symbolShape.read(widgetTabData.Symbol)?.name ?? '';
  const fields = list(text).read(widgetTabData.checkedDisplayOption);
  const { priceData, error, isFetching, renew } = useSymbolSnapShot({ name });

  const isShown = props.isMiniView ? props.isListFocused : isActive;
  useLivePrice({ symbol: name, isShown, onChange: renew, onMissed: renew });

  const loadHistory = () => {
    const request = { id: name, loadType: LoadType.Load, showError: false, fromWorkspace: true };
    store.dispatch(fetchPriceProfile(request));
  };
  const loadHistoryIfDue = useEffectEvent(() => {
    const { isEmpty } = createPriceProfileSelectors(name).getChartSummary(store.getState());
    if (!isMiniView || isEmpty) loadHistory();
  });
  useEffect(() => {
    if (name) loadHistoryIfDue();
  }, [name]);

  useEffect(() => {
    if (priceData) store.dispatch(renewChart(name, priceData));
  }, [name, priceData, store]);

  useOverlayHandlers({
    overlayId: Overlays.WorkspaceSymbolSnapshotOptions,
    params: { priceData, saveData },
    paramsKey: 'widgetName',
    paramsVal: 'Symbol Snapshot',
    isRequired: isActive,
  });

  const searchSymbol = () =>
    NavigationService.getMultiOverlayManager()?.show({
      id: Overlays.SearchSymbol,
      params: {
        title: t(name ? 'workspace.symbolSnap.changeSymbol' : 'workspace.symbolSnap.addSymbol'),
        route: { params: {} },
        viewConfig: { showPrice: true },
        callback: (picked) => {
          hideOverlayManager();
          const checkedDisplayOption = fields ?? defaultSnapShotFields;
          saveData(
            { Symbol: { name: picked.Symbol }, checkedDisplayOption },
            { Symbol: { name }, checkedDisplayOption },
          );
        },
      },
    });

  if (!name) return <SnapshotEmptyState searchSymbol={searchSymbol} />;
  // A price that is on the screen stays when it cannot be read again.
  if (error && !priceData && !isFetching) {
    const reload = () => {
      renew();
      loadHistory();
    };
    return (
      <Error
        isRecord
        error={isNotFound(error) ? error : undefined}
        isRefused={isRefusal(error)}
        onRetry={reload}
        pointerEvents={isMiniView ? 'none' : 'auto'}
        testId="snapshot-error"
      />
    );
  }
  if (!priceData) return <Loader style={styles.fill} />;

  const params = {
    priceProfileId: name,
    symbolMetadata: priceData,
    fromWorkSpace: true,
    filterParams: fields?.length ? fields : defaultSnapShotFields,
    searchSymbol,
    isMiniView,
  };
  return (
    <View style={styles.summary}>
      <Summary route={{ params }} />
    </View>
  );
}

export function SymbolSnapshotMiniWidget(props: MiniWidgetProps) {
  return <SymbolSnapshotWidget {...props} isMiniView />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  summary: { flex: 1, paddingTop: 2 * metrics.gridStep },
});
