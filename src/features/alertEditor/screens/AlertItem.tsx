import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { EditableListItem } from '@/components/rows/EditableListItem';
import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { getDigestDescription, isCarbonAlert } from '@/features/alerts/alertRecord';
import { showManageAlert } from '@/features/alerts/manageAlert';
import { getAlertsEditMode, getSingleAlertIsLoading } from '@/features/alerts/selectors';
import { type Alert, AlertCode } from '@/features/alerts/types';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { AlertStatusRow } from '../components/AlertStatusRow';
import { useDeleteAlert } from '../useDeleteAlert';

function AlertItem({ item }: { item: Alert }) {
  const colors = useAppColors();
  const styles = useThemeStyle(styleCreator);
  const description = item.Type === AlertCode.digests && getDigestDescription(item);

  return (
    <PanelView accessible={false}>
      <View style={styles.head}>
        <Text testId="alert-item-title" type="header">
          {item.Name}
        </Text>
        {!!description && (
          <Text brandColor="label" testId="alert-digest-description">
            {description}
          </Text>
        )}
      </View>
      <View style={styles.controls}>
        <AlertStatusRow
          alert={item}
          style={styles.status}
          testId={item.IsDisabled ? 'paused-button' : 'active-button'}
        />
        <Icon
          accessibilityLabel={item.Name}
          accessibilityValue={{ text: 'edit' }}
          color={colors.link}
          hitSlop={metrics.hitSlopSmall}
          name="Tavrin/edit-icon"
          onPress={() =>
            showManageAlert({ id: item.Id, manageAlert: true, showManageAllButton: false })
          }
          size={20}
          testId="edit-button"
        />
      </View>
    </PanelView>
  );
}

/** The card of an alert, with a way to delete it while the list is being edited. */
export function EditAlertItem({ item }: { item: Alert }) {
  const styles = useThemeStyle(styleCreator);
  const isEditing = useSelector(getAlertsEditMode);
  const isLoading = useSelector(getSingleAlertIsLoading(item.Id));
  const confirmDeletion = useDeleteAlert({ id: item.Id });
  const isCarbon = isCarbonAlert(item);

  return (
    <EditableListItem
      isChildrenAccessibile={false}
      isLoading={isLoading || isCarbon}
      isParentAccessible={false}
      itemDescription={item.Name}
      leftIcon={isEditing ? 'Tavrin/trash' : null}
      leftIconStyle={isCarbon && styles.kept}
      onDelete={confirmDeletion}
      rightIcon={null}
      style={styles.row}
    >
      <AlertItem item={item} />
    </EditableListItem>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { marginVertical: metrics.gridStep },
    kept: { color: colors.label },
    head: {
      gap: metrics.gridStep / 2,
      padding: 2 * metrics.gridStep,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    controls: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: 2 * metrics.gridStep,
    },
    status: { flexDirection: 'row-reverse', gap: metrics.gridStep, borderBottomWidth: 0 },
  });
