import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { ActionButtonType, ActionButtonUse } from '../buttons/actionButtonTypes';
import type { SentText } from './InputDialog';

/** A new list that the service has refused after its dialog had closed. */
export type RefusedName = { name: string; onDismiss: () => void };

type CreateListDialog = {
  /** What the list will hold; chooses the wording. */
  listType: keyof typeof spokenNames;
  /** Asks for it again, above whatever the user has opened since. */
  refused?: RefusedName;
  /** Names that are taken. */
  listNames?: readonly string[];
  onCreate: (name: string) => SentText;
  onCancel?: () => SentText;
  /** The test ids of the two buttons. */
  testIds: { close: string; save: string };
};

const spokenNames = { bookmarks: 'new bookmark list', watchlist: 'new watchlist' };

/** Asks the user to name a new list. The dialog keeps the name until the list is safe. */
export function openCreateListDialog({
  listType,
  refused,
  listNames = [],
  onCreate,
  onCancel,
  testIds,
}: CreateListDialog) {
  const host = refused
    ? NavigationService.getTopOverlayManager()
    : NavigationService.getOverlayManager();
  host?.show({
    id: Overlays.InputDialog,
    params: {
      title: t(`${listType}.dialog.create.title`),
      subTitle: t(`${listType}.dialog.create.subTitle`),
      placeholder: t(`${listType}.dialog.create.placeholder`),
      inputVal: refused?.name,
      onDismiss: refused?.onDismiss,
      // What the user has added to the refused list since may have made it anew.
      errorValues: listNames
        .filter((name) => name !== refused?.name)
        .map((name) => name.toLowerCase().trim()),
      dialogAccessibilityLabel: `${spokenNames[listType]} dialog`,
      actions: [
        {
          title: t(`${listType}.dialog.create.close`),
          type: ActionButtonType.Danger,
          use: ActionButtonUse.Secondary,
          containerStyle: { marginRight: 2 * metrics.gridStep },
          onPress: onCancel,
          testId: testIds.close,
        },
        {
          title: t(`${listType}.dialog.create.accept`),
          type: ActionButtonType.Danger,
          disabled: true,
          onPress: onCreate,
          testId: testIds.save,
        },
      ],
    },
  });
}
