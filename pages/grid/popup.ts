import { addCover } from '../bridge';
import { create } from './dom';
import { hold } from './slots';

const GAP = 4;
const EDGE = 8;

let closeOpen: (() => void) | undefined;

const closePopup = () => closeOpen?.();

/** Opens a popup next to an element, until the user chooses, presses elsewhere or leaves it. */
export function openPopup(anchor: HTMLElement, content: HTMLElement, label: string): void {
  closePopup();
  const popup = create(
    'div',
    {
      className: 'popup',
      attributes: { role: 'dialog', 'aria-modal': true, 'aria-label': label, tabindex: -1 },
    },
    content,
  );
  const shade = create('div', { className: 'popup-shade', onClick: closePopup }, popup);
  popup.addEventListener('click', (event) => event.stopPropagation());

  const handleKey = (event: KeyboardEvent) => {
    const isArrow = event.key === 'ArrowDown' || event.key === 'ArrowUp';
    if (event.key === 'Tab') moveFocus(popup, event.shiftKey ? -1 : 1);
    else if (isArrow) moveFocus(popup, event.key === 'ArrowUp' ? -1 : 1);
    else return;
    event.preventDefault();
  };
  document.addEventListener('keydown', handleKey, { capture: true });
  // The height changes with the tabs and with a phone's keyboard.
  const observer = new ResizeObserver(() => place(popup, anchor.getBoundingClientRect()));
  observer.observe(popup);
  observer.observe(shade);
  const uncover = addCover(closePopup);
  const letGo = hold(anchor);
  closeOpen = () => {
    uncover();
    observer.disconnect();
    closeOpen = undefined;
    document.removeEventListener('keydown', handleKey, { capture: true });
    shade.remove();
    if (anchor.isConnected) anchor.focus({ preventScroll: true });
    letGo();
  };

  document.body.append(shade);
  place(popup, anchor.getBoundingClientRect());
  popup.focus({ preventScroll: true });
}

/** Keeps the focus inside a popup: after the last element comes the first. */
function moveFocus(popup: HTMLElement, step: 1 | -1) {
  const stops = [...popup.querySelectorAll<HTMLElement>('button, input:enabled')];
  const index = stops.findIndex((stop) => stop === document.activeElement);
  stops.at(index < 0 ? Math.min(step, 0) : (index + step) % stops.length)?.focus();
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
  /** The popup stays open, as the item leads to another page of it. */
  staysOpen?: boolean;
};

/** A list of actions for a popup, which closes before an action runs. */
export const createMenu = (items: readonly MenuItem[]): HTMLElement =>
  create(
    'div',
    { className: 'menu', attributes: { role: 'menu' } },
    ...items.map(({ icon, text, act, staysOpen }) =>
      create(
        'button',
        {
          className: 'menu-item',
          attributes: { type: 'button', role: 'menuitem' },
          onClick: () => {
            if (!staysOpen) closePopup();
            act();
          },
        },
        icon ? create('span', { className: `icon icon-${icon}` }) : null,
        text,
      ),
    ),
  );
