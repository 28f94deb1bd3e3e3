import { create } from './dom';

const GAP = 4;
const EDGE = 8;

let closeOpen: (() => void) | undefined;

export const closePopup = () => closeOpen?.();

/** Shows something beside an element until the user chooses, presses elsewhere or leaves it. */
export function openPopup(anchor: HTMLElement, content: HTMLElement, label: string): void {
  closePopup();
  const popup = create(
    'div',
    { className: 'popup', attributes: { role: 'dialog', 'aria-label': label, tabindex: -1 } },
    content,
  );
  const shade = create('div', { className: 'popup-shade', onClick: closePopup }, popup);
  popup.addEventListener('click', (event) => event.stopPropagation());

  const handleKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    closePopup();
  };
  document.addEventListener('keydown', handleKey, { capture: true });
  closeOpen = () => {
    closeOpen = undefined;
    document.removeEventListener('keydown', handleKey, { capture: true });
    shade.remove();
    if (anchor.isConnected) anchor.focus({ preventScroll: true });
  };

  document.body.append(shade);
  place(popup, anchor.getBoundingClientRect());
  popup.focus({ preventScroll: true });
}

function place(popup: HTMLElement, anchor: DOMRect) {
  const { innerWidth, innerHeight } = window;
  const { width, height } = popup.getBoundingClientRect();
  const fitsBelow = anchor.bottom + GAP + height + EDGE <= innerHeight;
  const top = fitsBelow ? anchor.bottom + GAP : Math.max(EDGE, anchor.top - GAP - height);
  const left = Math.min(Math.max(EDGE, anchor.right - width), innerWidth - width - EDGE);
  popup.style.top = `${Math.max(EDGE, Math.min(top, innerHeight - height - EDGE))}px`;
  popup.style.left = `${Math.max(EDGE, left)}px`;
}

export type MenuItem = {
  icon?: string;
  text: string;
  act: () => void;
};

/** A list of actions for a popup, which closes before one of them is done. */
export const createMenu = (items: readonly MenuItem[]): HTMLElement =>
  create(
    'div',
    { className: 'menu', attributes: { role: 'menu' } },
    ...items.map(({ icon, text, act }) =>
      create(
        'button',
        {
          className: 'menu-item',
          attributes: { type: 'button', role: 'menuitem' },
          onClick: () => {
            closePopup();
            act();
          },
        },
        icon ? create('span', { className: `icon icon-${icon}` }) : null,
        text,
      ),
    ),
  );
