import type { FocusEvent, KeyboardEvent } from 'react';
import type { TextInput, View } from 'react-native';

import { followInto, STOPS_AND_FIELDS } from '@/platform/accessibility/lostFocus';

import { keepFieldFocus } from './keepFieldFocus';

type Options = {
  /** Selects the text when the field takes the focus. */
  selectsText: boolean;
  onLeave: () => void;
};

const groups = new WeakSet<Element>();

function connect(view: View | null) {
  if (!(view instanceof HTMLElement)) return;
  groups.add(view);
  keepFieldFocus(view);
}

function selectText({ target }: FocusEvent) {
  if (!(target instanceof HTMLInputElement)) return;
  // A mouse places the cursor first. Any later, the selection would swallow what is being typed.
  if (target.matches(':active')) {
    target.addEventListener('mouseup', () => target.select(), { once: true });
  } else target.select();
}

const isLastStop = (group: Element, element: EventTarget) =>
  [...group.querySelectorAll(STOPS_AND_FIELDS)].at(-1) === element;

/** Props that connect a text field with the icons and the link beside it. */
export const getGroupProps = ({ selectsText, onLeave }: Options) => ({
  group: {
    ref: connect,
    onFocus: selectsText ? selectText : undefined,
    onBlur({ currentTarget, relatedTarget }: FocusEvent) {
      if (!currentTarget.contains(relatedTarget)) onLeave();
    },
    // What stands behind a field often shows only when the field has been left, too late for the
    // browser's choice of the next stop.
    onKeyDown({ key, shiftKey, currentTarget, target }: KeyboardEvent) {
      if (key !== 'Tab' || shiftKey || !isLastStop(currentTarget, target)) return;
      onLeave();
      followInto(currentTarget);
    },
  } as object,
  field: {},
});

/** Takes the focus from the field, or from what beside it has it. */
export function leaveGroup(field: TextInput | null): void {
  const { activeElement } = document;
  if (!(field instanceof HTMLElement) || !(activeElement instanceof HTMLElement)) return;
  let group: HTMLElement | null = field;
  while (group && !groups.has(group)) group = group.parentElement;
  if (group?.contains(activeElement)) activeElement.blur();
}
