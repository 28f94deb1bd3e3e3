import { act } from 'react';
import { createRoot } from 'react-dom/client';

import { cellKeys } from './choiceKeys';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

/** Weekends cannot be chosen. */
const isOff = (day: number) => day % 7 > 4;

test('the arrow keys lead from day to day and from week to week, past what cannot be chosen', () => {
  const page = document.body.appendChild(document.createElement('div'));
  act(() =>
    createRoot(page).render(
      <div role="group">
        {Array.from({ length: 30 }, (_, day) => (
          <div key={day} role="button" aria-disabled={isOff(day)} {...cellKeys(day === 9, 7)}>
            {day}
          </div>
        ))}
      </div>,
    ),
  );
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(event);
    return Number(document.activeElement?.textContent);
  };

  page.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
  expect(press('ArrowRight')).toBe(10);
  expect(press('ArrowRight')).toBe(11);
  expect(press('ArrowRight')).toBe(14);
  expect(press('ArrowDown')).toBe(21);
  expect(press('ArrowDown')).toBe(28);
  expect(press('ArrowDown')).toBe(0);
  expect(press('ArrowUp')).toBe(28);
  // It leaves them from their one stop.
  expect(press('Tab')).toBe(9);
});
