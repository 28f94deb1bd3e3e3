import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import { ActionButtonList, type DialogAction } from '../buttons/ActionButtonList';
import { Text } from '../text/Text';
import { Dialog, type DialogProps } from './Dialog';

/** Width of the short dialogs on tablets. */
export const TABLET_DIALOG_WIDTH = 342;

export type PromptDialogParams = Omit<DialogProps, 'visible' | 'onDismiss' | 'children'> & {
  /** The question or statement. */
  message: string;
  /** Always enabled. An action that opens an overlay needs `dismissOnActionPress` to be off. */
  actions?: readonly DialogAction[];
  /** Closes the dialog after any action. */
  dismissOnActionPress?: boolean;
  /** Writes the message as running text, not as a heading. */
  isPlain?: boolean;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.PromptDialog]: PromptDialogParams;
  }
}

/** The overlay that asks the user to confirm or choose. */
export function PromptDialog({
  message,
  actions,
  dismissOnActionPress = true,
  isPlain = false,
  onDismiss,
  ...dialog
}: PromptDialogParams & OverlayProps) {
  const { isTablet } = useTabletContext();

  return (
    <Dialog
      customWidth={isTablet ? TABLET_DIALOG_WIDTH : undefined}
      {...dialog}
      onDismiss={() => onDismiss()}
    >
      <Text brandColor={isPlain ? 'bodyText' : undefined} type={isPlain ? 'body' : 'header'}>
        {message}
      </Text>
      <ActionButtonList
        actions={actions}
        handleOnPressCreator={(onPress) => () => {
          onPress?.();
          if (dismissOnActionPress) onDismiss();
        }}
      />
    </Dialog>
  );
}
