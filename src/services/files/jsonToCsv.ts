const writeNothing = (_: string, value: unknown) => value ?? '';

/**
 * A cell in JSON notation, which keeps a record on one line whatever its texts contain. Texts and
 * numbers take the direct way, which is many times faster.
 */
const writeCell = (cell: unknown) =>
  JSON.stringify(cell, typeof cell === 'object' ? writeNothing : undefined) ?? '""';

/** Column names have no quotes, unless a comma or line break in them would add columns or lines. */
const writeHeader = (name = '') => (/[,\r\n]/.test(name) ? writeCell(name) : name);

export const CSV_LINE_END = '\r\n';

export const toCsvHeader = (columns: readonly (string | undefined)[]) =>
  columns.map(writeHeader).join(',');

export const toCsvLine = (cells: readonly unknown[]) => cells.map(writeCell).join(',');

/**
 * The records as CSV, with the columns of the first one. A column name is cut at its first "_",
 * except for that of the first column.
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
