import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { getFilterValue } from '@/features/alerts/selectors';
import { type AlertStatus, setAlertsFilter } from '@/features/alerts/slice';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';

import { sheetStyles } from './sheetStyles';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AlertFilter]: undefined;
  }
}

const statuses: readonly AlertStatus[] = ['all', 'active', 'pause'];

/** Limits the lists of alerts to the active or the paused ones; on tablets at once. */
export function AlertFilterSheet(overlay: OverlayProps) {
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const filter = useSelector(getFilterValue);
  const [choice, setChoice] = useState(filter);

  const choose = (status: AlertStatus) => {
    setChoice(status);
    if (isTablet) dispatch(setAlertsFilter(status));
  };

  const apply = () => {
    dispatch(setAlertsFilter(choice));
    overlay.onDismiss();
    void trackAppFilterUsage({ location: 'Alert Filter', location_name: 'Alert' });
  };

  return (
    <BottomSheet {...overlay} withCloseButton title={t('filtersCommon.title')}>
      <Text isHeaderView style={sheetStyles.label} testId="status" type="header">
        {t('alertsNews.status')}
      </Text>
      <ScrollView>
        {statuses.map((status) => (
          <RadioFilterItem
            key={status}
            isSelected={status === choice}
            onPress={() => choose(status)}
            onToggle={() => choose(status)}
            testId={`alerts-filter-${status}`}
            title={t(`alertsNews.${status}`)}
          />
        ))}
      </ScrollView>
      {!isTablet && (
        <FilterBottomButton
          disabled={choice === filter}
          onPress={apply}
          title={t('filtersCommon.apply')}
        />
      )}
    </BottomSheet>
  );
}
