import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Input } from '@/components/inputs/Input';
import { Icon } from '@/components/pictures/Icon';
import { AppConstants } from '@/constants/appConstants';
import type { WatchlistEntry } from '@/features/watchlists/lists';
import { createWatchlistSelectorsById } from '@/features/watchlists/selectors';
import { deleteWatchlist, setEditModeName } from '@/features/watchlists/slice';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type WatchlistEditBarProps = {
  list: WatchlistEntry;
  /** Called right before the list is deleted. */
  onDeleteWatchlist: () => void;
};

/** Renames or deletes a watchlist. */
export function WatchlistEditBar({
  list: { key, name },
  onDeleteWatchlist,
}: WatchlistEditBarProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const editMode = useSelector(createWatchlistSelectorsById(key).getEditMode);
  const typed = editMode?.name ?? name;
  const setName = (value: string) => dispatch(setEditModeName({ id: key, value }));

  const confirmDeletion = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: t('watchlist.dialog.remove.title'),
        message: t('watchlist.dialog.remove.message'),
        actions: [
          {
            title: t('watchlist.dialog.remove.close'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'watchlist-create-close-btn',
          },
          {
            title: t('watchlist.dialog.remove.accept'),
            type: ActionButtonType.Danger,
            onPress: () => {
              onDeleteWatchlist();
              dispatch(deleteWatchlist({ key }));
            },
            testId: 'watchlist-create-accept-btn',
          },
        ],
      },
    });

  return (
    <View style={styles.bar}>
      <Icon
        accessibilityLabel={typed || name}
        accessibilityValue={{ text: 'delete' }}
        color={colors.accent}
        containerStyle={styles.bin}
        name="Tavrin/trash"
        onPress={confirmDeletion}
        size={isTablet ? 22 : 18}
        testId="delete-watchlist-button"
      />
      <Input
        errorWhenFocused
        error={editMode?.error}
        maxLength={AppConstants.MAX_INPUT_CHARS}
        onCancelPress={(field) => {
          setName(name);
          field.blur();
        }}
        onChangeText={setName}
        placeholder={t('watchlist.editPlaceholder')}
        style={styles.field}
        testID="watchlist-edit"
        value={typed}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-start', paddingBottom: 2 * metrics.gridStep },
  bin: { padding: 1.5 * metrics.gridStep },
  field: { flex: 1, marginRight: 1.5 * metrics.gridStep },
});
