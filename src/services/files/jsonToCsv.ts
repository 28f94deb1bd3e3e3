const writeNothing = (_: string, value: unknown) => value ?? '';

/**
 * A cell in JSON notation, so that a record stays on one line whatever its texts hold. Texts and
 * numbers have nothing inside that could be empty, and are written many times faster so.
 */
const writeCell = (cell: unknown) =>
  JSON.stringify(cell, typeof cell === 'object' ? writeNothing : undefined) ?? '""';

/** The names of the columns stand bare, unless that would make more columns or lines of them. */
const writeHeader = (name = '') => (/[,\r\n]/.test(name) ? writeCell(name) : name);

export const CSV_LINE_END = '\r\n';

export const toCsvHeader = (columns: readonly (string | undefined)[]) =>
  columns.map(writeHeader).join(',');

export const toCsvLine = (cells: readonly unknown[]) => cells.map(writeCell).join(',');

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
    return toCsvLine(columns.map((column) => cells[column]));
  });
  return [toCsvHeader(headers), ...lines].join(CSV_LINE_END);
}
