import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import {
  byType,
  getAlertsData,
  getAlertsIsLoading,
  getAllAlertsFiltered,
  getIsFilterActive,
} from '@/features/alerts/selectors';
import { fetchAlerts } from '@/features/alerts/slice';
import type { StoredAlertType } from '@/features/alerts/types';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { useTabListLayout } from '../useTabListLayout';
import { EditAlertItem } from './AlertItem';

export type AlertListKind = StoredAlertType | 'all';

function getAlertDataSelector(kind: AlertListKind, isMenuAlert: boolean, isFiltered: boolean) {
  if (kind !== 'all') return byType[kind].getFilteredData;
  return isMenuAlert && !isFiltered ? getAlertsData : getAllAlertsFiltered;
}

function getAlertEmptyMessage(kind: AlertListKind) {
  const titled = (type: string, emptyMessage = '') => ({
    emptyTitle: t('alerts.empty.title', { type }),
    emptyMessage,
  });
  switch (kind) {
    case 'prices':
    case 'reports': {
      const type = t(kind === 'prices' ? 'alerts.emptyLabels.price' : 'alerts.emptyLabels.report');
      return titled(type, t('alerts.empty.message', { type }));
    }
    case 'news':
      return titled(t('alerts.tabLabels.alerts/news'), t('alerts.empty.messageNews'));
    case 'digests':
      return titled(t('alerts.emptyLabels.digest'));
    case 'outages':
      return titled(t('alerts.emptyLabels.outage'));
    default:
      return { emptyTitle: t('alerts.empty.titleAll'), emptyMessage: t('alerts.empty.messageAll') };
  }
}

const openFilter = () => NavigationService.getOverlayManager()?.show({ id: Overlays.AlertFilter });

/** The user's alerts of one kind. */
export function AlertList({ kind, isMenuAlert }: { kind: AlertListKind; isMenuAlert: boolean }) {
  const dispatch = useDispatch();
  const layout = useTabListLayout();
  const handleScroll = useScrollingHeader();
  const isFiltered = useSelector(getIsFilterActive);
  const isLoading = useSelector(getAlertsIsLoading);
  const alerts = useSelector(getAlertDataSelector(kind, isMenuAlert, isFiltered));

  return (
    <>
      <PagingFlatList
        {...layout}
        {...getAlertEmptyMessage(kind)}
        data={isLoading ? [] : alerts}
        emptyTestId="alerts-empty"
        errorTestId="alerts-error"
        keyField="Id"
        loadType={isLoading ? LoadType.Load : LoadType.Idle}
        onLoad={() => dispatch(fetchAlerts())}
        onScroll={handleScroll}
        renderItem={({ item }) => <EditAlertItem item={item} />}
      />
      {(isFiltered || alerts.length > 0) && (
        <FilterButton isActive={isFiltered} onPress={openFilter} testId="filter-button" />
      )}
    </>
  );
}
