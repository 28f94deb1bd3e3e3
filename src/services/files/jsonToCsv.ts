/** A cell in JSON notation, so that a record stays on one line whatever its texts hold. */
const writeCell = (cell: unknown) =>
  JSON.stringify(cell, (_, value: unknown) => value ?? '') ?? '""';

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
    return columns.map((column) => writeCell(cells[column]));
  });
  return [headers, ...lines].map((line) => line.join(',')).join('\r\n');
}
