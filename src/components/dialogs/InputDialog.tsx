import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useImportantForAccessibilityOnAndroid } from '@/hooks/accessibility/useImportantForAccessibilityOnAndroid';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useIsOpen } from '@/hooks/useIsOpen';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { DismissOptions, OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { inputValidation } from '@/utils/inputValidation';

import { ActionButtonList, type DialogAction } from '../buttons/ActionButtonList';
import { TextInput } from '../inputs/TextInput';
import { Icon } from '../pictures/Icon';
import { Dialog, type DialogProps } from './Dialog';
import { TABLET_DIALOG_WIDTH } from './PromptDialog';

/**
 * The result of sending the text: the options with which the dialog closes, or null if the text was
 * refused and the dialog stays open with it.
 */
export type SentText = Promise<DismissOptions | null>;

export type InputDialogParams = Omit<DialogProps, 'visible' | 'onDismiss' | 'children'> & {
  placeholder?: string;
  /** The text to start with. */
  inputVal?: string;
  maxLength?: number;
  /** Finds a sign that the name must not have. */
  forbiddenPattern?: RegExp | string;
  /** Names that are taken already, in lower case. */
  errorValues?: readonly string[];
  /**
   * Each action gets the typed text. The dialog closes at once, or as the returned promise says.
   * The confirming action carries `disabled`.
   */
  actions?: readonly DialogAction<[text: string], SentText | void>[];
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.InputDialog]: InputDialogParams;
  }
}

/** The overlay that asks for a name. */
export function InputDialog({
  placeholder,
  inputVal = '',
  maxLength = AppConstants.MAX_INPUT_CHARS,
  forbiddenPattern,
  errorValues = [],
  actions,
  onDismiss,
  ...dialog
}: InputDialogParams & OverlayProps) {
  const styles = useThemeStyle(inputDialogStyles);
  const { isTablet } = useTabletContext();
  const [text, setText] = useState(inputVal);
  const [error, setError] = useState('');
  useImportantForAccessibilityOnAndroid();

  const isTaken = (name: string) => errorValues.includes(name.toLowerCase().trim());

  const handleChange = (next: string) => {
    setText(next);
    const [sign] = (forbiddenPattern && new RegExp(forbiddenPattern).exec(next)) || [];
    setError(
      findError(next, isTaken(next)) || (sign ? t('common.error.containSign', { sign }) : ''),
    );
  };
  const dismiss = (options?: DismissOptions) => {
    setText('');
    onDismiss(options);
  };

  const [isSending, setIsSending] = useState(false);
  const isOpen = useIsOpen();

  const isDisabled = isSending || !!error || !text.trim() || isTaken(text);
  const press = (onPress?: (text: string) => SentText | void) => async () => {
    const sent = onPress?.(text);
    if (!sent) {
      dismiss();
      return;
    }
    setIsSending(true);
    const options = await sent;
    if (!isOpen.current) return;
    setIsSending(false);
    if (options) dismiss(options);
  };
  const confirming = actions?.find(({ disabled }) => disabled);
  const shownActions = actions?.map((action) =>
    action === confirming ? { ...action, loading: isSending } : action,
  );

  return (
    <Dialog
      customWidth={isTablet ? TABLET_DIALOG_WIDTH : undefined}
      {...dialog}
      onDismiss={() => dismiss()}
    >
      <TextInput
        containerStyle={styles.field}
        error={error}
        maxLength={maxLength}
        onChangeText={handleChange}
        onSubmitEditing={confirming && !isDisabled ? press(confirming.onPress) : undefined}
        placeholder={placeholder}
        renderRight={() => (
          <View style={styles.clearSlot}>
            <Icon
              accessibilityLabel="clear"
              name="Tavrin/cross_round"
              onPress={() => {
                setText('');
                setError('');
              }}
              size={isTablet ? 22 : 18}
              style={styles.clearIcon}
              testId="textfield-clear-button"
            />
          </View>
        )}
        testId="input-dialog-textfield"
        value={text}
      />
      <ActionButtonList actions={shownActions} disabled={isDisabled} handleOnPressCreator={press} />
    </Dialog>
  );
}

function findError(text: string, isTaken: boolean): string {
  if (isTaken) return t('common.error.existingNameError');
  if (inputValidation.checkSpecialChars(text, inputValidation.angleBrackets)) {
    return t('common.error.containAngleBrackets');
  }
  if (inputValidation.checkInjection(text)) return t('common.error.containRoundBrackets');
  return '';
}

/** Shared with the other dialogs that hold a text field. */
export const inputDialogStyles = (colors: Palette) =>
  StyleSheet.create({
    field: { width: '100%', marginHorizontal: 0 },
    clearSlot: { paddingHorizontal: metrics.gridStep },
    clearIcon: { color: colors.link },
  });
