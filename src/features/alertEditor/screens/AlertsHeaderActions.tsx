import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import {
  getAlertsEditMode,
  getAlertsIsLoading,
  getAllAlertsFiltered,
} from '@/features/alerts/selectors';
import { changeEditMode } from '@/features/alerts/slice';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

/** Edits the lists of alerts, and saves their page. */
export function AlertsHeaderActions() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const isLoading = useSelector(getAlertsIsLoading);
  const isEditing = useSelector(getAlertsEditMode);
  const isEmpty = useSelector(getAllAlertsFiltered).length === 0;
  const { isOfflineMode } = useOfflineModeInfo();
  const { renderIcon } = useFavorites({ id: MAIN_ROUTES.Alerts, route: MAIN_ROUTES.Alerts });

  useEffect(() => {
    if (isEmpty && isEditing) dispatch(changeEditMode(false));
  }, [dispatch, isEmpty, isEditing]);

  if (isLoading || isOfflineMode || isEmpty) return null;
  const toggle = () => dispatch(changeEditMode(!isEditing));
  return (
    <View style={styles.actions}>
      {isEditing ? (
        <Text onPress={toggle} testId="done" type="link">
          {t('alerts.header.button.done')}
        </Text>
      ) : (
        <Icon
          accessibilityLabel="edit"
          color={colors.link}
          hitSlop={metrics.hitSlopExtraSmall}
          name="Tavrin/edit-icon"
          onPress={toggle}
          size={20}
          testId="edit-button"
        />
      )}
      {renderIcon({ name: t('alerts.title') })}
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
});
