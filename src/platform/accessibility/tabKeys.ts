type TabKey = Pick<
  KeyboardEvent,
  'key' | 'altKey' | 'currentTarget' | 'defaultPrevented' | 'preventDefault'
>;

type Steps = Record<string, number>;

const alongRow: Steps = { ArrowRight: 1, ArrowLeft: -1 };
const alongList: Steps = { ...alongRow, ArrowDown: 1, ArrowUp: -1 };

/** Moves the focus among the elements with this role; steps above one lead along a column. */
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
  const all = [...row.querySelectorAll<HTMLElement>(`[role="${role}"]`)];
  const start = all.findIndex((other) => other === tab);
  const line = all.filter(
    (other, index) => (index - start) % step === 0 && !other.matches('[aria-disabled="true"]'),
  );
  const place = line.findIndex((other) => other === tab) + Math.sign(step);
  line.at(place % line.length)?.focus();
}

/**
 * Moves a browser's focus along a row of tabs by the arrow keys. To the Tab key the row is a single
 * stop, the selected tab, and it also leaves the row from there.
 */
export const moveAlongTabs = (event: TabKey): void => moveAlong(event, 'tablist', 'tab', alongRow);

/** The same for the list of choices. */
export const moveAlongChoices = (event: TabKey): void =>
  moveAlong(event, 'radiogroup', 'radio', alongList);

/** The same for cells in rows of this length. */
export const moveAlongCells = (event: TabKey, columns: number): void =>
  moveAlong(event, 'group', 'button', { ...alongRow, ArrowDown: columns, ArrowUp: -columns });
