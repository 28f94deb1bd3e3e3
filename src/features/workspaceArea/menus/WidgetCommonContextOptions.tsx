import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { deleteActiveContainer, duplicateActiveContainer } from '@/features/workspace/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { runOnNextFrame } from '@/platform/device/appLife';

import { ActionPanel } from './ActionPanel';

type WidgetCommonContextOptionsProps = { actionItems: readonly string[]; onDismiss: () => void };

const actions = { duplicate: duplicateActiveContainer, remove: deleteActiveContainer };

/** The actions that all kinds of widgets have. */
export function WidgetCommonContextOptions({
  actionItems,
  onDismiss,
}: WidgetCommonContextOptionsProps) {
  const dispatch = useDispatch();
  const accent = { color: useAppColors().accent };
  const [busy, setBusy] = useState<keyof typeof actions>();

  const act = (name: keyof typeof actions) => ({
    isLoading: busy === name,
    disabled: busy !== undefined,
    callback() {
      setBusy(name);
      runOnNextFrame(() => {
        dispatch(actions[name]());
        onDismiss();
      });
    },
  });

  return (
    <ActionPanel
      actionItems={actionItems}
      rows={{
        duplicate: {
          ...act('duplicate'),
          translate: 'contextMenuOptions.widgetTopMenuOptions.duplicate',
          icon: 'duplicate',
        },
        remove: {
          ...act('remove'),
          translate: 'contextMenuOptions.widgetTopMenuOptions.remove',
          icon: 'trash',
          textColorOverride: accent,
          iconColorOverride: accent,
        },
      }}
    />
  );
}
