import { ActionButtonType, ActionButtonUse } from '@/components/actionButtonTypes';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type CreateListDialog = {
  /** Names that are taken. */
  listNames: readonly string[];
  onCreate: (name: string) => void;
  /** Of the two buttons. */
  testIds: { close: string; save: string };
};

/** Asks for the name of a new list of saved articles. */
export function openCreateListDialog({ listNames, onCreate, testIds }: CreateListDialog) {
  NavigationService.getOverlayManager()?.show({
    id: Overlays.InputDialog,
    params: {
      title: t('bookmarks.dialog.create.title'),
      subTitle: t('bookmarks.dialog.create.subTitle'),
      placeholder: t('bookmarks.dialog.create.placeholder'),
      errorValues: listNames.map((name) => name.toLowerCase().trim()),
      dialogAccessibilityLabel: 'new bookmark list dialog',
      actions: [
        {
          title: t('bookmarks.dialog.create.close'),
          type: ActionButtonType.Danger,
          use: ActionButtonUse.Secondary,
          containerStyle: { marginRight: 2 * metrics.gridStep },
          testId: testIds.close,
        },
        {
          title: t('bookmarks.dialog.create.accept'),
          type: ActionButtonType.Danger,
          disabled: true,
          onPress: onCreate,
          testId: testIds.save,
        },
      ],
    },
  });
}
