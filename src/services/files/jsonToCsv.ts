/** A cell in JSON notation, so that a record stays on one line whatever its texts hold. */
const writeCell = (cell: unknown) =>
  JSON.stringify(cell, (_, value: unknown) => value ?? '') ?? '""';

/** The names of the columns stand bare, unless that would make more columns or lines of them. */
const writeHeader = (name = '') => (/[,\r\n]/.test(name) ? writeCell(name) : name);

export const tableToCsv = (
  columns: readonly (string | undefined)[],
  lines: readonly (readonly unknown[])[],
) =>
  [columns.map(writeHeader), ...lines.map((cells) => cells.map(writeCell))]
    .map((line) => line.join(','))
    .join('\r\n');

/**
 * The records as CSV, in the columns of the first one. Short headers end before their first "_",
 * but for the first header, which stays whole.
 */
export function jsonToCsv(rows: readonly object[], shortHeaders = false): string {
  const [first] = rows;
  if (!first) return '';
  const columns = Object.keys(first);
  const headers = columns.map((column, index) =>
    shortHeaders && index > 0 ? column.split('_')[0] : column,
  );
  const lines = rows.map((row) => {
    const cells: Record<string, unknown> = { ...row };
    return columns.map((column) => cells[column]);
  });
  return tableToCsv(headers, lines);
}
