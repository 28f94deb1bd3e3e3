const writeNothing = (_: string, value: unknown) => value ?? '';

/** What spreadsheets take for a formula: neither a number, such as "-1,250.5%", nor "-" or "-> Iraq". */
const FORMULA = /^(?:[=@]|[-+](?!>|$|[\d.,]+(?:e[-+]?\d+)?%?$))/i;

/**
 * JSON notation keeps a text on one line, whatever it contains. Spreadsheets know only its quotes,
 * and those within a text if they are doubled.
 */
function writeText(text: string) {
  const json = JSON.stringify(FORMULA.test(text) ? `'${text}` : text);
  return json.includes('\\')
    ? json.replace(/\\(["\\])/g, (_, sign: string) => (sign === '"' ? '""' : sign))
    : json;
}

function writeCell(cell: unknown) {
  if (typeof cell === 'string') return writeText(cell);
  if (typeof cell === 'object' && cell) return writeText(JSON.stringify(cell, writeNothing));
  return JSON.stringify(cell ?? '');
}

/** Column names have no quotes, unless they would add columns or lines without them, or a formula. */
const writeHeader = (name = '') =>
  /[",\r\n]/.test(name) || FORMULA.test(name) ? writeText(name) : name;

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
