import type { AlertButton, AlertOptions } from './alert';
import { dialogButtonStyle, dialogStyle } from './dialogStyle';

const colors: Partial<Record<NonNullable<AlertButton['style']>, string>> = {
  destructive: 'light-dark(#c62828, #ff6b6b)',
};

/** Shows a system alert over everything else; a press on any button closes it. */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = false, onDismiss }: AlertOptions = {},
): void {
  const dialog = document.createElement('dialog');
  Object.assign(dialog.style, dialogStyle);
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title);

  const close = () => {
    dialog.close();
    dialog.remove();
  };
  const dismiss = () => {
    if (!cancelable) return;
    close();
    onDismiss?.();
  };

  const heading = document.createElement('strong');
  heading.textContent = title;
  dialog.append(heading);
  if (message) {
    const text = document.createElement('p');
    text.textContent = message;
    Object.assign(text.style, { margin: '8px 0 0', whiteSpace: 'pre-line' });
    dialog.append(text);
  }

  const row = document.createElement('div');
  Object.assign(row.style, {
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: '8px',
    marginTop: '16px',
  });
  for (const { text, style = 'default', onPress } of buttons) {
    const button = document.createElement('button');
    button.textContent = text;
    Object.assign(button.style, dialogButtonStyle, {
      color: colors[style] ?? dialogButtonStyle.color,
    });
    button.addEventListener('click', () => {
      close();
      onPress?.();
    });
    row.append(button);
  }
  dialog.append(row);

  dialog.addEventListener('keydown', (event) => {
    if (event.key !== 'Escape') return;
    // Otherwise the browser closes the dialog, and the app goes back.
    event.preventDefault();
    dismiss();
  });
  dialog.addEventListener('click', (event) => {
    if (event.target === dialog) dismiss();
  });
  document.body.append(dialog);
  dialog.showModal();
}
