import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Input } from '@/components/inputs/Input';
import { Icon } from '@/components/pictures/Icon';
import type { BookmarkList } from '@/features/bookmarks/folders';
import {
  getBookmarkEditMode,
  getBookmarkListNames,
  getError,
} from '@/features/bookmarks/selectors';
import { cancelEditMode, deleteList, setEditModeName, setError } from '@/features/bookmarks/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';
import { inputValidation } from '@/utils/inputValidation';

function findError(name: string, takenNames: readonly string[]): string {
  if (!name.trim()) return t('bookmarks.emptyNameError');
  if (inputValidation.checkInjection(name)) return t('common.error.containRoundBrackets');
  if (inputValidation.checkSpecialChars(name, inputValidation.angleBrackets)) {
    return t('common.error.containAngleBrackets');
  }
  const normalise = (text: string) => text.toLowerCase().trim();
  const isTaken = takenNames.some((taken) => normalise(taken) === normalise(name));
  return isTaken ? t('common.error.existingNameError') : '';
}

/** Renames or deletes a list. */
export function ListEditBar({ list: { id, name } }: { list: BookmarkList }) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const typedName = getOwn(useSelector(getBookmarkEditMode), id)?.name;
  const error = useSelector(getError);
  const listNames = useSelector(getBookmarkListNames);

  const confirmDeletion = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: t('bookmarks.dialog.remove.title'),
        message: t('bookmarks.dialog.remove.message'),
        actions: [
          {
            title: t('bookmarks.dialog.remove.close'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'bookmark-remove-close-btn',
          },
          {
            title: t('bookmarks.dialog.remove.accept'),
            type: ActionButtonType.Danger,
            onPress: () => dispatch(deleteList({ key: id })),
            testId: 'bookmark-remove-accept-btn',
          },
        ],
      },
    });

  return (
    <View style={styles.bar}>
      <Icon
        accessibilityLabel="delete"
        color={colors.accent}
        hitSlop={metrics.hitSlopExtraSmall}
        name="Tavrin/trash"
        onPress={confirmDeletion}
        size={22}
        testId="delete-button"
      />
      <Input
        errorWhenFocused
        error={error ?? ''}
        onCancelPress={(field) => {
          field.blur();
          dispatch(cancelEditMode(id));
        }}
        onChangeText={(value) => {
          dispatch(setEditModeName({ id, value }));
          dispatch(setError(findError(value, listNames)));
        }}
        placeholder={t('bookmarks.editPlaceholder')}
        style={styles.field}
        value={typedName ?? name}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    paddingLeft: metrics.gridStep,
    paddingBottom: 2 * metrics.gridStep,
  },
  field: { flex: 1 },
});
