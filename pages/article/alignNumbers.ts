/** It may have a footnote. */
const number = /^([+\-−]?[\d,]*\d)(\.\d+)?%?[⁰¹²³⁴-⁹]*$/;

/** For each text of a column, filler digits that align its decimal point with the others. */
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

/** Aligns the decimal points of each column, so that figures can be compared at a glance. */
export function alignNumbers(columns: readonly HTMLTableCellElement[][]) {
  for (const cells of columns.slice(1)) {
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
