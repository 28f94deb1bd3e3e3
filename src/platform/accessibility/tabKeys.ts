type TabKey = Pick<
  KeyboardEvent,
  'key' | 'altKey' | 'currentTarget' | 'defaultPrevented' | 'preventDefault'
>;

const steps: Record<string, 1 | -1> = { ArrowRight: 1, ArrowLeft: -1 };

/**
 * Moves a browser's focus along a row of tabs by the arrow keys. To the Tab key the row is a single
 * stop, the selected tab, and it also leaves the row from there.
 */
export function moveAlongTabs(event: TabKey): void {
  const { key, altKey, currentTarget: tab } = event;
  const row = tab instanceof HTMLElement && tab.closest('[role="tablist"]');
  if (!row || event.defaultPrevented) return;
  if (key === 'Tab') {
    row.querySelector<HTMLElement>('[role="tab"][tabindex="0"]')?.focus({ preventScroll: true });
    return;
  }
  const step = steps[key];
  // With Alt, they go through the browser's history.
  if (!step || altKey) return;
  event.preventDefault();
  const tabs = [...row.querySelectorAll<HTMLElement>('[role="tab"]:not([aria-disabled="true"])')];
  const place = tabs.findIndex((other) => other === tab) + step;
  tabs.at(place % tabs.length)?.focus();
}
