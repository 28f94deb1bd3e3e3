import { addCover } from '../bridge';
import { create } from '../grid/dom';
import { texts } from './page';

export const createButton = (text: string, onClick: () => void, className = '', label?: string) =>
  create('button', {
    className,
    text,
    attributes: { type: 'button', 'aria-label': label },
    onClick,
  });

/**
 * Opens a dialog over the chart and closes the one that is open. Returns the function that closes
 * the new one.
 */
export function openDialog(title: string, content: Node[], className = '') {
  closeDialog();
  const close = createButton('', closeDialog, 'icon cross', texts.close);
  const dialog = create(
    'dialog',
    { className, attributes: { 'aria-label': title } },
    create('header', {}, create('h2', { text: title }), close),
    ...content,
  );
  // The event's target is the dialog itself only for a press outside its content.
  dialog.addEventListener('click', ({ target }) => target === dialog && closeDialog());
  const closeOwn = () => dialog.close();
  const uncover = addCover(closeOwn);
  dialog.addEventListener('close', () => {
    dialog.remove();
    uncover();
  });
  document.body.append(dialog);
  dialog.showModal();
  return closeOwn;
}

export function closeDialog() {
  for (const dialog of document.querySelectorAll('dialog')) dialog.close();
}

/** Opens a dialog at once, for content that has to be loaded. It opens nothing once it is closed. */
export function openLoading(title: string, load: () => Promise<Node>) {
  const place = create('div', { className: 'hint busy', attributes: { role: 'status' } });
  openDialog(title, [place]);
  void load()
    .catch(() => createHint(texts.loadFailed))
    .then((content) => place.replaceWith(content));
}

export type Row = {
  label: string;
  detail?: string;
  isChosen?: boolean;
  isDisabled?: boolean;
  run: () => void;
};

/** A row of a dialog's list. It closes the dialog before it runs its action. */
export function createRow({ label, detail, isChosen, isDisabled, run }: Row) {
  const onClick = () => {
    closeDialog();
    run();
  };
  const attributes = { type: 'button', disabled: isDisabled, 'aria-current': isChosen };
  return create(
    'button',
    { className: 'row', attributes, onClick },
    create('span', { text: label }),
    detail && create('small', { text: detail }),
  );
}

export const createList = (...rows: Node[]) => create('div', { className: 'list' }, ...rows);

export const createHint = (text: string) =>
  create('p', { className: 'hint', text, attributes: { role: 'status' } });

export const openMenu = (title: string, rows: readonly Row[]) =>
  openDialog(title, [createList(...rows.map(createRow))]);

/** Milliseconds that a search waits for the next key before it calls the service. */
export const TYPING_PAUSE = 250;

/** A search field above a list of results. Only the results for the latest text are shown. */
export function openSearch(
  title: string,
  find: (text: string) => Promise<Row[]> | Row[],
  delay = 0,
) {
  const list = createList();
  const field = create('input', {
    attributes: {
      type: 'search',
      placeholder: texts.search,
      'aria-label': texts.search,
      autocapitalize: 'none',
      autocomplete: 'off',
      autocorrect: 'off',
    },
  });

  async function show(text: string) {
    let rows: Node[];
    try {
      rows = (await find(text.trim())).map(createRow);
    } catch {
      rows = [createHint(texts.loadFailed)];
    }
    if (field.value === text)
      list.replaceChildren(...(rows.length > 0 ? rows : [createHint(texts.noMatches)]));
  }

  let timer = 0;
  field.addEventListener('input', () => {
    clearTimeout(timer);
    timer = window.setTimeout(() => void show(field.value), delay);
  });
  openDialog(title, [create('div', { className: 'fields' }, field), list], 'tall');
  // Short lists get no focus, because the phone's keyboard would cover them.
  if (delay > 0) field.focus();
  void show('');
}

type Field = { label: string; value: string; isNumber?: boolean };

type Form = {
  fields: readonly Field[];
  button: string;
  /**
   * The reason why the values are invalid, or an empty text if that is obvious; undefined if they
   * are valid.
   */
  findFault: (values: string[]) => string | undefined;
  /** Resolves to false if the values could not be saved; the form then stays open with them. */
  submit: (values: string[]) => void | Promise<boolean>;
  /** Called when the form has closed after that, unless the user has closed it before. */
  onDone?: () => void;
};

export function openForm(title: string, { fields, button, findFault, submit, onDone }: Form) {
  const inputs = fields.map(({ value, isNumber }) =>
    create('input', {
      attributes: {
        value,
        maxlength: 100,
        inputmode: isNumber && 'decimal',
      },
    }),
  );
  const read = () => inputs.map(({ value }) => value.trim());
  const fault = create('p', { className: 'fault', attributes: { role: 'alert' } });
  async function trySubmit() {
    send.disabled = true;
    if ((await submit(read())) === false) check();
    else if (form.isConnected) {
      close();
      onDone?.();
    }
  }
  const send = createButton(button, () => void trySubmit(), 'primary');

  const check = () => {
    const found = findFault(read());
    fault.textContent = found ?? '';
    send.disabled = found !== undefined;
  };
  const labels = inputs.map((input, index) =>
    create('label', { text: fields[index]?.label }, input),
  );
  const form = create('div', { className: 'fields' }, ...labels, fault, send);
  form.addEventListener('input', check);
  for (const input of inputs) {
    input.addEventListener('keydown', (event) => {
      if (event.key !== 'Enter' || event.isComposing) return;
      // Otherwise the same key press would also press the button that gets the focus back.
      event.preventDefault();
      send.click();
    });
  }
  check();
  const close = openDialog(title, [form]);
  inputs[0]?.select();
  inputs[0]?.focus();
}
