type TabKey = Pick<
  KeyboardEvent,
  'key' | 'altKey' | 'currentTarget' | 'defaultPrevented' | 'preventDefault'
>;

type Steps = Record<string, 1 | -1>;

const alongRow: Steps = { ArrowRight: 1, ArrowLeft: -1 };
const alongList: Steps = { ...alongRow, ArrowDown: 1, ArrowUp: -1 };

/** Moves the focus among the elements with this role. */
function moveAlong(event: TabKey, group: string, role: string, steps: Steps) {
  const { key, altKey, currentTarget: tab } = event;
  const row = tab instanceof HTMLElement && tab.closest(`[role="${group}"]`);
  if (!row || event.defaultPrevented) return;
  if (key === 'Tab') {
    row
      .querySelector<HTMLElement>(`[role="${role}"][tabindex="0"]`)
      ?.focus({ preventScroll: true });
    return;
  }
  const step = steps[key];
  // With Alt, they go through the browser's history.
  if (!step || altKey) return;
  event.preventDefault();
  const tabs = [
    ...row.querySelectorAll<HTMLElement>(`[role="${role}"]:not([aria-disabled="true"])`),
  ];
  const place = tabs.findIndex((other) => other === tab) + step;
  tabs.at(place % tabs.length)?.focus();
}

/**
 * Moves a browser's focus along a row of tabs by the arrow keys. To the Tab key the row is a single
 * stop, the selected tab, and it also leaves the row from there.
 */
export const moveAlongTabs = (event: TabKey): void => moveAlong(event, 'tablist', 'tab', alongRow);

/** The same for the list of choices. */
export const moveAlongChoices = (event: TabKey): void =>
  moveAlong(event, 'radiogroup', 'radio', alongList);
