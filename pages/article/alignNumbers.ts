const number = /^([+\-−]?[\d,]*\d)(\.\d+)?%?$/;

/** Digits as wide as what each text of a column lacks before its decimal point. */
export function getIndents(texts: readonly string[]): string[] {
  const wholes = texts.map((text) => number.exec(text.trim())?.[1]);
  const longest = wholes.reduce<string>(
    (before, whole = '') => (whole.length > before.length ? whole : before),
    '',
  );
  return wholes.map((whole) =>
    whole === undefined
      ? ''
      : longest.slice(0, longest.length - whole.length).replace(/[^,]/g, '0'),
  );
}

/** Puts the decimal points of each column in line, so that figures can be compared at a glance. */
export function alignNumbers(table: HTMLTableElement) {
  const rows = [...table.rows];
  const width = Math.max(0, ...rows.map(({ cells }) => cells.length));
  for (let column = 1; column < width; column += 1) {
    const cells = rows.flatMap((row) => row.cells[column] ?? []);
    const indents = getIndents(cells.map(({ textContent }) => textContent));
    cells.forEach((cell, index) => {
      if (!indents[index]) return;
      const indent = document.createElement('span');
      indent.className = 'indent';
      indent.textContent = indents[index];
      (cell.querySelector('p') ?? cell).prepend(indent);
    });
  }
}
