import type { FocusEvent, KeyboardEvent, RefObject } from 'react';
import type { TextInput, View } from 'react-native';

import { findStop, followInto, STOPS, STOPS_AND_FIELDS } from '@/platform/accessibility/lostFocus';

import { keepFieldFocus } from './keepFieldFocus';

/** The list of what a field suggests. A keyboard can go on into it without leaving the field. */
export type Suggestions = RefObject<View | null>;

type Options = {
  /** Selects the text when the field takes the focus. */
  selectsText: boolean;
  onLeave: () => void;
  suggestions?: Suggestions;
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

const isWithin = (view: unknown, element: EventTarget | null) =>
  view instanceof HTMLElement && element instanceof Node && view.contains(element);

/** Leaves the field from whose suggestions a keyboard chooses. */
let leaveField = () => {};
/** Those suggestions. */
let entered: HTMLElement | undefined;

/** Returns whether there is anything to choose from. */
function enter(suggestions: Suggestions | undefined, onLeave: () => void) {
  const list: unknown = suggestions?.current;
  const first = list instanceof HTMLElement && findStop(list);
  if (!first) return false;
  leaveField = onLeave;
  entered = list;
  first.focus();
  return true;
}

/** Props that connect a text field with the icons and the link beside it. */
export const getGroupProps = ({ selectsText, onLeave, suggestions }: Options) => ({
  group: {
    ref: connect,
    onFocus: selectsText ? selectText : undefined,
    onBlur({ currentTarget, relatedTarget }: FocusEvent) {
      const parts = [currentTarget, suggestions?.current];
      if (!parts.some((part) => isWithin(part, relatedTarget))) onLeave();
    },
    // The field itself keeps its keys from what is around it.
    onKeyDownCapture(event: KeyboardEvent) {
      if (event.key === 'ArrowDown' && enter(suggestions, onLeave)) event.preventDefault();
    },
    // What stands behind a field often shows only when the field has been left, too late for the
    // browser's choice of the next stop.
    onKeyDown(event: KeyboardEvent) {
      const { key, shiftKey, currentTarget, target } = event;
      if (key !== 'Tab' || shiftKey || !isLastStop(currentTarget, target)) return;
      if (enter(suggestions, onLeave)) event.preventDefault();
      else {
        onLeave();
        followInto(currentTarget);
      }
    },
  } as object,
  field: {},
});

/** Props of the list of suggestions. */
export const suggestionProps = {
  onBlur({ currentTarget, relatedTarget }: FocusEvent) {
    if (!isWithin(currentTarget, relatedTarget) && !findGroup(relatedTarget)) leaveField();
  },
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const by = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!by) return;
    event.preventDefault();
    const stops = [...event.currentTarget.querySelectorAll<HTMLElement>(STOPS)];
    stops[stops.findIndex((stop) => stop === event.target) + by]?.focus();
  },
} as object;

/** The group in which an element stands, if it is in any. */
function findGroup(element: EventTarget | null) {
  let group = element instanceof HTMLElement ? element : null;
  while (group && !groups.has(group)) group = group.parentElement;
  return group;
}

/** Takes the focus from the field, or from what beside or below it has it. */
export function leaveGroup(field: TextInput | null): void {
  const { activeElement } = document;
  if (!(field instanceof HTMLElement) || !(activeElement instanceof HTMLElement)) return;
  if ([findGroup(field), entered].some((part) => part?.contains(activeElement))) {
    activeElement.blur();
  }
}
