import { useEffect, useRef, useState } from 'react';

import type { DatePickerProps } from './DatePicker';
import { dialogButtonStyle, dialogStyle } from './dialogStyle';

/** The date as the browser's date field writes it: "2026-03-09", in local time. */
const toFieldText = (date: Date | undefined) =>
  date &&
  [
    String(date.getFullYear()).padStart(4, '0'),
    String(date.getMonth() + 1).padStart(2, '0'),
    String(date.getDate()).padStart(2, '0'),
  ].join('-');

/** Modal choice of a day; open for as long as it is mounted. */
export function DatePicker({
  value,
  minimumDate,
  maximumDate,
  isDark,
  title,
  confirmText,
  cancelText,
  onConfirm,
  onCancel,
}: DatePickerProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  const [text, setText] = useState(toFieldText(value) ?? '');

  useEffect(() => {
    dialog.current?.showModal();
  }, []);

  const confirm = () => {
    const [year = 0, month = 1, day = 1] = text.split('-').map(Number);
    const date = new Date(value);
    date.setFullYear(year, month - 1, day);
    onConfirm(date);
  };

  return (
    <dialog
      ref={dialog}
      aria-label={title}
      style={{ ...dialogStyle, colorScheme: isDark ? 'dark' : 'light' }}
      onKeyDown={(event) => {
        if (event.key !== 'Escape') return;
        // Otherwise the browser closes the dialog by itself, and the app goes back.
        event.preventDefault();
        onCancel();
      }}
      onClick={(event) => event.target === event.currentTarget && onCancel()}
    >
      <form
        onSubmit={(event) => {
          event.preventDefault();
          confirm();
        }}
      >
        <label style={{ display: 'grid', gap: 12, fontWeight: 600 }}>
          {title}
          <input
            type="date"
            required
            autoFocus
            value={text}
            min={toFieldText(minimumDate)}
            max={toFieldText(maximumDate)}
            onChange={(event) => setText(event.target.value)}
            style={{ font: 'inherit', fontWeight: 400, padding: 10 }}
          />
        </label>
        <div style={{ display: 'flex', justifyContent: 'flex-end', gap: 8, marginTop: 16 }}>
          <button type="button" style={dialogButtonStyle} onClick={onCancel}>
            {cancelText}
          </button>
          <button type="submit" style={dialogButtonStyle}>
            {confirmText}
          </button>
        </div>
      </form>
    </dialog>
  );
}
