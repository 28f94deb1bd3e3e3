import type { KeyboardEvent } from 'react';

const SPACE_ROLES = ['checkbox', 'radio', 'switch', 'tab', 'option'];

function onKeyDown(event: KeyboardEvent<HTMLElement>) {
  const { key, repeat, target, currentTarget } = event;
  // On its own buttons the browser does this itself.
  if (target !== currentTarget || currentTarget.tagName === 'BUTTON') return;
  const takesSpace = SPACE_ROLES.includes(currentTarget.getAttribute('role') ?? '');
  if (key !== 'Enter' && !(key === ' ' && takesSpace)) return;
  // Space would scroll the page as well.
  event.preventDefault();
  if (!repeat) currentTarget.click();
}

/**
 * Spread on an element, lets the keyboard press it: by Enter, and by Space where its role has that.
 */
export const pressKeys: object = { onKeyDown };
